#pragma once

#include "actions/bubble_matcher.h"
#include "actions/bubbles_action_vo.h"
#include "actions/matchers/bubble_matchers_execution_order.h"
#include "engine/container/container.h"

namespace velmora
{
// What one kind of booster does where it lands.
class IBoosterMatcher
{
public:
    virtual ~IBoosterMatcher() = default;
    virtual bool IsBoosterMatcherFor(GridItemType type) const = 0;
    // They are not recorded.
    virtual ActionList GetActions(const BubblesActionsAnalyzeContext& context, GridItemId gridItemId) = 0;
};

// A shot that is a booster does what the booster does, and nothing that an ordinary shot would do.
class BoostersMatcher : public IBubbleMatcher
{
public:
    explicit BoostersMatcher(All<IBoosterMatcher> boosters)
        : _boosters(std::move(boosters))
    {
    }
    int Order() const override { return BubbleMatchersExecutionOrder::BoosterMatcher; }
    void Match(BubblesActionsAnalyzeContext& context) override;

private:
    IBoosterMatcher& ProvideMatcher(GridItemType type) const;
    All<IBoosterMatcher> _boosters;
};
}
