/*
 * Declares the rule for layers that can't stay in a cell on their own. Match compares the items
 * leaving a cell with those staying, and adds pops owned by this matcher. Since they are owned, a
 * new run can withdraw them and start afresh from the current actions.
 */
#pragma once

#include "actions/bubble_matcher.h"
#include "actions/destroyable_bubbles_config.h"
#include "actions/matchers/bubble_matchers_execution_order.h"
#include "grid/grid_item_types.h"

namespace velmora
{
struct DestroyJustLostSameCoordinateGridItemsConfig
{
    // A remaining layer outside this set keeps the whole rest of its cell, including the layers
    // that are in the set.
    GridItemTypeSet Types = GridItemTypeSet{GridItemType::GolemOpened, GridItemType::GolemClosed,
                                            GridItemType::Poisoned, GridItemType::Otter} |
                            GridItemTypes::Pins | GridItemTypes::Hats;
    bool Match(GridItemType type) const { return Types.Contains(type); }
};

// A hat, a golem, poison: what only sits on a bubble goes with it.
class DestroyJustLostSameCoordinateGridItemsMatcher : public IBubbleMatcher
{
public:
    DestroyJustLostSameCoordinateGridItemsMatcher(const DestroyJustLostSameCoordinateGridItemsConfig& config,
                                                  const DestroyableBubblesConfig& destroyable)
        : _config(config)
        , _destroyable(destroyable)
    {
    }
    int Order() const override { return BubbleMatchersExecutionOrder::DestroyJustLostSameCoordinateGridItemsMatcher; }
    void Match(BubblesActionsAnalyzeContext& context) override;

private:
    const DestroyJustLostSameCoordinateGridItemsConfig& _config;
    const DestroyableBubblesConfig& _destroyable;
};
}
