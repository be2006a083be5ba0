/*
 * Turns clones next to matched bubbles into the colour most frequent in the match. Match rebuilds
 * its own actions on each call, with one action for a clone, naming the matched neighbours that
 * set it off.
 */
#include "actions/matchers/change_grid_item_type_to_matched_neighbors_grid_items_matcher.h"

#include "actions/context_queries.h"
#include "actions/matchers/grid_item_color_determiner.h"
#include "grid/grid_item_type_to_colors.h"

#include <ranges>

namespace velmora
{
namespace
{
// Nothing lies over the item but chains and the like, which don't keep the colour from it.
bool IsOnTop(GridItemId id, const BubblesGameFieldRepository& field)
{
    // The cell is searched from the top down, and the first item that isn't one of the skipped
    // types decides.
    for (auto& item : field.GetSameCoordinateGridItems(id) | std::views::reverse)
        if (!GridItemTypes::TakesColorFromBelowLayerTypes.Contains(item.Type))
            return item.Id == id;
    return false;
}
}

void ChangeGridItemTypeToMatchedNeighborsGridItemsMatcher::Match(BubblesActionsAnalyzeContext& context)
{
    context.RemoveActionOwnerActions(this);
    auto field = GetInteractionField(context).DecorateAsExcept({GridItemType::Poisoned});

    GridItemIdSet matched;
    std::vector<GridItemType> matchedTypes;
    // Matched items without a colour neither count towards the colour nor set off a clone.
    for (GridItemId id : GetMatchedGridItemIds(context))
        if (auto type = field.GetType(id); GridItemTypeToColors::HasColor(type))
        {
            matched.Add(id);
            matchedTypes.push_back(type);
        }

    // Items that something else already changes are left alone. This is gathered after the rule's
    // own actions are removed, or its earlier changes could make it skip the same clones.
    auto changing = GetGridItemIds(context.AnyOrderActions(BubbleActionType::ChangeGridItemType));
    changing.AddAll(GetGridItemIds(GetPaintAndChangeGridItemTypeActions(context)));
    for (auto& clone : field.GetSurroundingGridItems(matched))
    {
        if (!_config.Match(clone.Type) || !IsOnTop(clone.Id, field) || changing.Contains(clone.Id))
            continue;
        GridItemIdSet triggered;
        for (auto& neighbor : field.GetNeighborGridItems(clone.Id))
            if (matched.Contains(neighbor.Id))
                triggered.Add(neighbor.Id);
        // The whole match counts, not just the clone's neighbours: with two bubbles of one colour
        // and one of another, a clone touching just the odd one still takes the colour of the two.
        auto change = std::make_shared<ChangeGridItemTypeActionVo>(
            triggered, clone.Id, std::vector{GridItemColorDeterminer::GetMostFrequentColor(matchedTypes)});
        context.AddOwnAction(this, change);
    }
}
}
