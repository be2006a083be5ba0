#pragma once

#include "actions/matchers/boosters_matcher.h"
#include "grid/grid_item_types.h"

namespace velmora
{
struct ExtendedSameColorConfig
{
    // What the booster looks through, itself included.
    GridItemTypeSet LogicList =
        GridItemTypeSet{GridItemType::MultiColorBooster} | GridItemTypes::InteractionTransparentTypes;
    // They have no colour, but form groups all the same.
    GridItemTypeSet AllowedToForceMatch{GridItemType::Clone};
};

// The multicolour booster pops the group of the bubble it lands on, however small. Of a bubble's two colours it takes
// the one with the larger group.
class MulticolorBoosterMatcher : public IBoosterMatcher
{
public:
    explicit MulticolorBoosterMatcher(const ExtendedSameColorConfig& config)
        : _config(config)
    {
    }
    bool IsBoosterMatcherFor(GridItemType type) const override { return type == GridItemType::MultiColorBooster; }
    ActionList GetActions(const BubblesActionsAnalyzeContext& context, GridItemId gridItemId) override;

private:
    const ExtendedSameColorConfig& _config;
};
}
