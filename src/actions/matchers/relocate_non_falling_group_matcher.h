/*
 * Declares the matcher that moves whole cells and the config that says which types make a cell
 * move. Match gathers the cells of falling boxes, picks a place for each and takes the moved items
 * out of the falling actions. It also discards the single relocations, so the matcher for those
 * has to run after it.
 */
#pragma once

#include "actions/bubble_matcher.h"
#include "actions/destroyable_bubbles_config.h"
#include "actions/grid_items_finder.h"
#include "actions/matchers/bubble_matchers_execution_order.h"
#include "actions/matchers/relocate_non_falling_grid_items_matcher.h"
#include "grid/grid_item_types.h"
#include "level/difficulty/option_selector.h"

namespace velmora
{
struct RelocatingGroupConfig
{
    GridItemTypeSet Types = GridItemTypes::Boxes;
    // One such item is enough for its cell to move, with those of its items that aren't being
    // destroyed.
    bool IsNonFallingGroup(GridItemType type) const { return Types.Contains(type); }
};

// Boxes don't fall: they move to another place in the grid, with all that is in their cell.
class RelocateNonFallingGroupMatcher : public IBubbleMatcher
{
public:
    RelocateNonFallingGroupMatcher(const RelocatingGroupConfig& config, const RelocatingGridItemsConfig& singleItems,
                                   Finder<Vec2Int, Finders::PlacesToSnap> placesToSnap,
                                   const DestroyableBubblesConfig& destroyable, IOptionSelector& selector)
        : _config(config)
        , _singleItems(singleItems)
        , _placesToSnap(placesToSnap)
        , _destroyable(destroyable)
        , _selector(selector)
    {
    }
    int Order() const override { return BubbleMatchersExecutionOrder::RelocateNonFallingGroupMatcher; }
    void Match(BubblesActionsAnalyzeContext& context) override;

private:
    const RelocatingGroupConfig& _config;
    // Needed to recognise the falling single items, which are left out of the triggers.
    const RelocatingGridItemsConfig& _singleItems;
    IGridItemsFinder<Vec2Int>& _placesToSnap;
    const DestroyableBubblesConfig& _destroyable;
    IOptionSelector& _selector;
};
}
