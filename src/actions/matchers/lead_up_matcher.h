#pragma once

#include "actions/bubble_actions_analyzer.h"
#include "actions/matchers/bubble_matchers_execution_order.h"

namespace velmora
{
// In levels where a character is led up through the bubbles, it moves when all else is done.
class LeadUpMatcher : public IBubbleMatcher
{
public:
    explicit LeadUpMatcher(const BubbleActionsAnalyzerConfig& analyzer)
        : _actionOrder(analyzer.MaxAnalyzeOrder)
    {
    }
    int Order() const override { return BubbleMatchersExecutionOrder::LeadUpMatcher; }
    void Match(BubblesActionsAnalyzeContext& context) override
    {
        if (context.Order() == _actionOrder)
            context.AddAction(std::make_shared<LeadUpActionVo>());
    }

private:
    int _actionOrder;
};
}
