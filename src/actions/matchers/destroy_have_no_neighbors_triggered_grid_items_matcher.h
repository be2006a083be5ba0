#pragma once

#include "actions/bubble_matcher.h"
#include "actions/matchers/bubble_matchers_execution_order.h"

namespace velmora
{
// A shot that ends beside nothing has nothing to hold on to, and pops.
class DestroyHaveNoNeighborsTriggeredGridItemsMatcher : public IBubbleMatcher
{
public:
    int Order() const override { return BubbleMatchersExecutionOrder::HaveNoNeighborsTriggeredBubblesMatcher; }
    void Match(BubblesActionsAnalyzeContext& context) override;
};
}
