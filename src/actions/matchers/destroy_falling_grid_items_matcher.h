/*
 * Picks the falling items that pop instead, by giving those of the configured types a pop with the
 * same triggers as their fall; the fall actions must already be in the context.
 */
#pragma once

#include "actions/bubble_matcher.h"
#include "actions/matchers/bubble_matchers_execution_order.h"
#include "grid/grid_item_type_set.h"

namespace velmora
{
struct DestroyableFallingGridItemsConfig
{
    // A falling item of another type gets no pop here.
    GridItemTypeSet Types{GridItemType::Poisoned, GridItemType::Coin};
    bool IsDestroyNonFalling(GridItemType type) const { return Types.Contains(type); }
};

// Poison and coins don't drop out of the level: they pop where they come loose.
class DestroyFallingGridItemsMatcher : public IBubbleMatcher
{
public:
    explicit DestroyFallingGridItemsMatcher(const DestroyableFallingGridItemsConfig& config)
        : _config(config)
    {
    }
    int Order() const override { return BubbleMatchersExecutionOrder::DestroyFallingGridItemsMatcher; }
    void Match(BubblesActionsAnalyzeContext& context) override;

private:
    const DestroyableFallingGridItemsConfig& _config;
};
}
