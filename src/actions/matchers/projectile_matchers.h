#pragma once

#include "actions/bubble_matcher.h"
#include "actions/matchers/bubble_matchers_execution_order.h"

namespace velmora
{
// What is shot off in one step hits in the next, on the grid as it is then.
class ProjectileMovementBubblesMatcher : public IBubbleMatcher
{
public:
    int Order() const override { return BubbleMatchersExecutionOrder::ProjectileMovementBubblesMatcher; }
    void Match(BubblesActionsAnalyzeContext& context) override;
};

// The hits. A cell that has been emptied meanwhile is a miss.
class ActivateProjectileBubblesMatcher : public IBubbleMatcher
{
public:
    int Order() const override { return BubbleMatchersExecutionOrder::ActivateProjectileBubblesMatcher; }
    void Match(BubblesActionsAnalyzeContext& context) override;
};
}
