/*
 * Declares the rule that removes pins whose surroundings disappear. It works on what the actions
 * in the context are going to remove, so it depends on the matchers that add those actions having
 * run.
 */
#pragma once

#include "actions/bubble_matcher.h"
#include "actions/destroyable_bubbles_config.h"
#include "actions/matchers/bubble_matchers_execution_order.h"
#include "grid/grid_item_types.h"

namespace velmora
{
struct DestroyJustLostNeighborsGridItemsConfig
{
    // Match fetches the items of these types from the field and tests no others.
    GridItemTypeSet Types = GridItemTypes::Pins;
};

// A snowflake goes when there is nothing left for it to hold.
class DestroyJustLostNeighborsGridItemsMatcher : public IBubbleMatcher
{
public:
    DestroyJustLostNeighborsGridItemsMatcher(const DestroyJustLostNeighborsGridItemsConfig& config,
                                             const DestroyableBubblesConfig& destroyable)
        : _config(config)
        , _destroyable(destroyable)
    {
    }
    int Order() const override { return BubbleMatchersExecutionOrder::DestroyJustLostNeighborsGridItemsMatcher; }
    void Match(BubblesActionsAnalyzeContext& context) override;

private:
    const DestroyJustLostNeighborsGridItemsConfig& _config;
    const DestroyableBubblesConfig& _destroyable;
};
}
