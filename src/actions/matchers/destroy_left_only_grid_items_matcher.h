/*
 * Declares the rule that ends a field on which only configured types would remain. It has to see
 * the outcome of the other actions, that is pops, falls and type changes, and it also edits the
 * falls and relocations that involve the items it pops.
 */
#pragma once

#include "actions/bubble_matcher.h"
#include "actions/destroyable_bubbles_config.h"
#include "actions/matchers/bubble_matchers_execution_order.h"
#include "grid/grid_item_types.h"

namespace velmora
{
struct DestroyLeftOnlyGridItemsConfig
{
    // Compared with the type an item will have after the pending changes, not the one it has now.
    GridItemTypeSet Types =
        GridItemTypes::Creatures | GridItemTypes::Fruits | GridItemTypes::Hats | GridItemTypes::Boxes;
    bool Match(GridItemType type) const { return Types.Contains(type); }
};

// When nothing but creatures, fruits, hats and boxes would be left, all of them pop: the grid is cleared.
class DestroyLeftOnlyGridItemsMatcher : public IBubbleMatcher
{
public:
    DestroyLeftOnlyGridItemsMatcher(const DestroyLeftOnlyGridItemsConfig& config,
                                    const DestroyableBubblesConfig& destroyable)
        : _config(config)
        , _destroyable(destroyable)
    {
    }
    int Order() const override { return BubbleMatchersExecutionOrder::DestroyLeftOnlyGridItemsMatcher; }
    void Match(BubblesActionsAnalyzeContext& context) override;

private:
    const DestroyLeftOnlyGridItemsConfig& _config;
    const DestroyableBubblesConfig& _destroyable;
};
}
