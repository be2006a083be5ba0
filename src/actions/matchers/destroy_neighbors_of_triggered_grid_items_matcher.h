/*
 * Declares the rule by which special items react to mere contact, without a colour match. It adds
 * just the pop of the touched item; what a rocket then takes along is worked out by
 * DirectionalBlastMatcher from that destruction.
 */
#pragma once

#include "actions/bubble_matcher.h"
#include "actions/matchers/bubble_matchers_execution_order.h"
#include "grid/grid_item_types.h"

namespace velmora
{
struct DestroyNeighborsOfTriggeredGridItemsConfig
{
    // The sets are joined with the operator, while types without a set of their own here are
    // listed singly.
    GridItemTypeSet Types = GridItemTypes::Rockets | GridItemTypes::Cannons | GridItemTypes::Potions |
                            GridItemTypes::CircleBlasts | GridItemTypes::AddShots |
                            GridItemTypeSet{GridItemType::ThreeButterfly, GridItemType::Egg, GridItemType::RowBlast};
    bool Match(GridItemType type) const { return Types.Contains(type); }
};

// What helps the player goes off at a touch of any colour: rockets, blasts, potions, eggs.
class DestroyNeighborsOfTriggeredGridItemsMatcher : public IBubbleMatcher
{
public:
    explicit DestroyNeighborsOfTriggeredGridItemsMatcher(const DestroyNeighborsOfTriggeredGridItemsConfig& config)
        : _config(config)
    {
    }
    int Order() const override { return BubbleMatchersExecutionOrder::DestroyNeighborsOfTriggeredGridItemsMatcher; }
    void Match(BubblesActionsAnalyzeContext& context) override;

private:
    const DestroyNeighborsOfTriggeredGridItemsConfig& _config;
};
}
