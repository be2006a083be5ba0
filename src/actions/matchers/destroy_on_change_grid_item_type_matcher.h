#pragma once

#include "actions/bubble_matcher.h"
#include "actions/matchers/bubble_matchers_execution_order.h"
#include "actions/matchers/spread_grid_items_config.h"

namespace velmora
{
// A clone that takes a colour shakes off the poison on it.
class DestroyOnChangeGridItemTypeMatcher : public IBubbleMatcher
{
public:
    explicit DestroyOnChangeGridItemTypeMatcher(const SpreadGridItemsConfig& config)
        : _config(config)
    {
    }
    int Order() const override { return BubbleMatchersExecutionOrder::DestroyOnChangeGridItemTypeMatcher; }
    void Match(BubblesActionsAnalyzeContext& context) override;

private:
    const SpreadGridItemsConfig& _config;
};
}
