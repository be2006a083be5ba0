/*
 * Declares the rule by which poison or ice gains ground. Match asks IsInterrupted whether the shot
 * has earned a pause, then gets a source from GetSources and a cell to cover from GetTargets;
 * these three only read, and Match alone adds to the context. GetSources calls GetTargets too, so
 * a change to what counts as a target also changes what counts as a source.
 */
#pragma once

#include "actions/bubble_actions_analyzer.h"
#include "actions/matchers/bubble_matchers_execution_order.h"
#include "actions/matchers/spread_grid_items_config.h"
#include "grid/dynamic_bubble_game_settings.h"
#include "level/characters/level_character_model.h"

namespace velmora
{
// After a shot that did nothing against it, the poison or ice grows by one bubble.
class SpreadingBubblesMatcher : public IBubbleMatcher
{
public:
    SpreadingBubblesMatcher(const DestroyableBubblesConfig& destroyable, const BubbleActionsAnalyzerConfig& analyzer,
                            const IDynamicBubbleGameSettings& settings, const SpreadGridItemsConfig& config,
                            All<LevelCharacterModel> characters)
        : _destroyable(destroyable)
        , _actionOrder(analyzer.MaxAnalyzeOrder)
        , _settings(settings)
        , _config(config)
        , _characters(std::move(characters))
    {
    }
    int Order() const override { return BubbleMatchersExecutionOrder::SpreadBubbleMatcher; }
    void Match(BubblesActionsAnalyzeContext& context) override;

private:
    bool IsInterrupted(const BubblesActionsAnalyzeContext& context) const;
    std::vector<GridItem> GetSources(const BubblesGameFieldRepository& field) const;
    std::vector<Vec2Int> GetTargets(const GridItem& source, const BubblesGameFieldRepository& field) const;

    const DestroyableBubblesConfig& _destroyable;
    // Copied when the matcher is built, so a later change of the analyzer's config isn't seen.
    int _actionOrder;
    const IDynamicBubbleGameSettings& _settings;
    const SpreadGridItemsConfig& _config;
    All<LevelCharacterModel> _characters;
};
}
