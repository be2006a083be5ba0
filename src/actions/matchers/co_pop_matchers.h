#pragma once

#include "actions/bubble_matcher.h"
#include "actions/destroyable_bubbles_config.h"
#include "actions/matchers/bubble_matchers_execution_order.h"
#include "grid/grid_item_type_set.h"

namespace velmora
{
struct CoPopConfig
{
    GridItemTypeSet Types{GridItemType::GolemClosed};
};

// A closed golem that is destroyed takes along what it sits on, without a show of its own.
class CoPopMatcher : public IBubbleMatcher
{
public:
    CoPopMatcher(const DestroyableBubblesConfig& destroyable, const CoPopConfig& config)
        : _destroyable(destroyable)
        , _config(config)
    {
    }
    int Order() const override { return BubbleMatchersExecutionOrder::CoPopMatcher; }
    void Match(BubblesActionsAnalyzeContext& context) override;

private:
    const DestroyableBubblesConfig& _destroyable;
    const CoPopConfig& _config;
};

// Who goes without a show is in no other pop.
class CoPopResolverMatcher : public IBubbleMatcher
{
public:
    explicit CoPopResolverMatcher(const DestroyableBubblesConfig& destroyable)
        : _destroyable(destroyable)
    {
    }
    int Order() const override { return BubbleMatchersExecutionOrder::CoPopResolverMatcher; }
    void Match(BubblesActionsAnalyzeContext& context) override;

private:
    const DestroyableBubblesConfig& _destroyable;
};
}
