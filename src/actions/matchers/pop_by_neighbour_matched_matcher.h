/*
 * Declares the matcher that spreads a match to special neighbours, and the set of types it spreads
 * to. Match reads the destroyable actions already in the context and adds pops under its own name,
 * which lets the next run withdraw them.
 */
#pragma once

#include "actions/bubble_matcher.h"
#include "actions/destroyable_bubbles_config.h"
#include "actions/matchers/bubble_matchers_execution_order.h"
#include "grid/grid_item_type_set.h"

namespace velmora
{
struct PopByNeighbourMatchedConfig
{
    GridItemTypeSet Types{GridItemType::IceHalf, GridItemType::IceFull, GridItemType::Coin};
};

// A match breaks the ice beside it, and takes the coins.
class PopByNeighbourMatchedMatcher : public IBubbleMatcher
{
public:
    PopByNeighbourMatchedMatcher(const PopByNeighbourMatchedConfig& config, const DestroyableBubblesConfig& destroyable)
        : _config(config)
        , _destroyable(destroyable)
    {
    }
    int Order() const override { return BubbleMatchersExecutionOrder::PopByNeighboursMatchedMatcher; }
    void Match(BubblesActionsAnalyzeContext& context) override;

private:
    // Kept by reference, so the config must outlive the matcher.
    const PopByNeighbourMatchedConfig& _config;
    const DestroyableBubblesConfig& _destroyable;
};
}
