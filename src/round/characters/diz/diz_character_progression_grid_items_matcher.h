/*
 * Holds the two matchers that bring Diz's throw into the analysis of a shot. They share no state:
 * the first adds an action to the context and the second looks for it there, so the second must
 * run after the first. Their Order() values come from BubbleMatchersExecutionOrder.
 */
#pragma once

#include "actions/bubble_actions_analyzer.h"
#include "actions/matchers/bubble_matchers_execution_order.h"
#include "actions/uncover_bubbles_config.h"
#include "grid/dynamic_bubble_game_settings.h"
#include "round/characters/diz/diz_character_progression_grid_items_config.h"
#include "round/characters/diz/i_diz_character_progression_model.h"

namespace velmora
{
// When a shot makes the row of matches long enough, Diz throws something at bubbles that the player sees, after all
// else that the shot does.
class DizCharacterProgressionGridItemsMatcher : public IBubbleMatcher
{
public:
    DizCharacterProgressionGridItemsMatcher(const IDizCharacterProgressionModel& model,
                                            const DestroyableBubblesConfig& destroyable,
                                            const BubbleActionsAnalyzerConfig& analyzer,
                                            const IDynamicBubbleGameSettings& settings,
                                            const DizCharacterProgressionGridItemsConfig& config)
        : _model(model)
        , _destroyable(destroyable)
        , _actionOrder(analyzer.MaxAnalyzeOrder)
        , _settings(settings)
        , _config(config)
    {
    }
    int Order() const override { return BubbleMatchersExecutionOrder::DizCharacterProgressionGridItemsMatcher; }
    void Match(BubblesActionsAnalyzeContext& context) override;

private:
    // Gives at most one id for each visible cell. An item whose type changes in this step is
    // judged by its new type.
    std::vector<GridItemId> GetCandidates(const BubblesActionsAnalyzeContext& context) const;

    // Only read here, so analysing a shot doesn't move the meter; the controller and the executor
    // change the model when the shot is carried out.
    const IDizCharacterProgressionModel& _model;
    const DestroyableBubblesConfig& _destroyable;
    // The one analysis step in which a throw may be added, copied from the analyzer's config at
    // construction. It is not the same as Order(), which ranks this matcher among the others.
    int _actionOrder;
    const IDynamicBubbleGameSettings& _settings;
    const DizCharacterProgressionGridItemsConfig& _config;
};

// Clouds over and beside what Diz replaces go, and so do the otters that lie on it.
class UncoverDizCharacterProgressionGridItemsMatcher : public IBubbleMatcher
{
public:
    UncoverDizCharacterProgressionGridItemsMatcher(const UncoverBubblesConfig& uncover,
                                                   const UncoverDizCharacterProgressionGridItemsConfig& config)
        : _uncover(uncover)
        , _config(config)
    {
    }
    int Order() const override { return BubbleMatchersExecutionOrder::UncoverDizCharacterProgressionGridItemsMatcher; }
    // Does nothing in a context without a throw, or with one that has no targets.
    void Match(BubblesActionsAnalyzeContext& context) override;

private:
    const UncoverBubblesConfig& _uncover;
    // Chooses the items that pop when they share a coordinate with a target; _uncover governs the
    // uncover actions instead.
    const UncoverDizCharacterProgressionGridItemsConfig& _config;
};
}
