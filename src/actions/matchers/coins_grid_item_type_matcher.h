#pragma once

#include "actions/bubble_matcher.h"
#include "actions/matchers/bubble_matchers_execution_order.h"

namespace velmora
{
// A shot that touches a coin pops with all the coins that hang together with it.
class CoinsGridItemTypeMatcher : public IBubbleMatcher
{
public:
    int Order() const override { return BubbleMatchersExecutionOrder::CoinsGridItemTypeMatcher; }
    void Match(BubblesActionsAnalyzeContext& context) override;
};
}
