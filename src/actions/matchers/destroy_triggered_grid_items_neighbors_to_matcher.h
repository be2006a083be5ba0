/*
 * Declares the rule by which a triggered item is used up through contact. It pops the triggered
 * item and not the neighbour; the egg is popped by DestroyNeighborsOfTriggeredGridItemsMatcher,
 * which lists the same type.
 */
#pragma once

#include "actions/bubble_matcher.h"
#include "actions/matchers/bubble_matchers_execution_order.h"
#include "grid/grid_item_type_set.h"

namespace velmora
{
struct DestroyTriggeredGridItemsNeighborsToConfig
{
    GridItemTypeSet Types{GridItemType::Egg};
    bool Match(GridItemType type) const { return Types.Contains(type); }
};

// A shot that breaks an egg is used up by it.
class DestroyTriggeredGridItemsNeighborsToMatcher : public IBubbleMatcher
{
public:
    explicit DestroyTriggeredGridItemsNeighborsToMatcher(const DestroyTriggeredGridItemsNeighborsToConfig& config)
        : _config(config)
    {
    }
    int Order() const override { return BubbleMatchersExecutionOrder::DestroyTriggeredGridItemsNeighborsToMatcher; }
    void Match(BubblesActionsAnalyzeContext& context) override;

private:
    const DestroyTriggeredGridItemsNeighborsToConfig& _config;
};
}
