/*
 * Declares the matcher that relocates single items, and the config that says which types hop
 * instead of falling. RelocateNonFallingGroupMatcher uses the same config, so a change to the set
 * affects what its boxes wait for as well.
 */
#pragma once

#include "actions/bubble_matcher.h"
#include "actions/destroyable_bubbles_config.h"
#include "actions/grid_items_finder.h"
#include "actions/matchers/bubble_matchers_execution_order.h"
#include "grid/grid_item_types.h"
#include "level/difficulty/option_selector.h"

namespace velmora
{
struct RelocatingGridItemsConfig
{
    GridItemTypeSet Types = GridItemTypes::Creatures | GridItemTypes::Fruits;
    // Tells only whether the type may hop; whether the item has lost its hold is read from the
    // falling actions.
    bool IsRelocating(GridItemType type) const { return Types.Contains(type); }
};

// Creatures and fruits don't fall: they hop to another place in the grid.
class RelocateNonFallingGridItemsMatcher : public IBubbleMatcher
{
public:
    // The configs and the selector are kept by reference and must outlive the matcher.
    RelocateNonFallingGridItemsMatcher(const RelocatingGridItemsConfig& config,
                                       Finder<Vec2Int, Finders::PlacesToSnap> placesToSnap, IOptionSelector& selector,
                                       const DestroyableBubblesConfig& destroyable)
        : _config(config)
        , _placesToSnap(placesToSnap)
        , _selector(selector)
        , _destroyable(destroyable)
    {
    }
    int Order() const override { return BubbleMatchersExecutionOrder::RelocateNonFallingGridItemsMatcher; }
    // Replaces the relocations in the context, so it can run again when the falling actions
    // change.
    void Match(BubblesActionsAnalyzeContext& context) override;

private:
    const RelocatingGridItemsConfig& _config;
    IGridItemsFinder<Vec2Int>& _placesToSnap;
    IOptionSelector& _selector;
    const DestroyableBubblesConfig& _destroyable;
};
}
