#pragma once

#include "actions/matchers/boosters_matcher.h"
#include "grid/dynamic_bubble_game_settings.h"
#include "shooting/aim/i_column_booster_helper.h"
#include "shooting/bubble_shooter_model.h"

namespace velmora
{
// The column blast flies through the grid the way it was aimed, and pops all that it passes.
class ColumnBoosterMatcher : public IBoosterMatcher
{
public:
    // The helper comes with the aim, which asks the rules itself.
    ColumnBoosterMatcher(Lazy<IColumnBoosterHelper> helper, const IDynamicBubbleGameSettings& settings,
                         const BubbleShooterModel& shooter)
        : _helper(std::move(helper))
        , _settings(settings)
        , _shooter(shooter)
    {
    }
    bool IsBoosterMatcherFor(GridItemType type) const override { return type == GridItemType::ColumnBlastBooster; }
    ActionList GetActions(const BubblesActionsAnalyzeContext& context, GridItemId gridItemId) override;

private:
    Lazy<IColumnBoosterHelper> _helper;
    const IDynamicBubbleGameSettings& _settings;
    const BubbleShooterModel& _shooter;
};
}
