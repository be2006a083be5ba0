/*
 * Takes the creatures and fruits out of the falling actions and gives each a new place in the
 * grid. The falling actions must be there already, and the items are removed from them at the end,
 * so that none both falls and hops.
 */
#include "actions/matchers/relocate_non_falling_grid_items_matcher.h"

#include "actions/context_queries.h"
#include "actions/matchers/cell_chooser.h"
#include "actions/matchers/place_goodness.h"
#include "grid/field_queries.h"

namespace velmora
{
void RelocateNonFallingGridItemsMatcher::Match(BubblesActionsAnalyzeContext& context)
{
    // Old moves go first, or a repeated run would count them when it rates the places.
    context.RemoveActions(BubbleActionType::Relocate);
    auto field = GetInteractionField(context);
    GridItemIdSet moving;
    for (GridItemId id : GetGridItemIds(GetFallingActions(context)))
        if (_config.IsRelocating(field.GetType(id)))
            moving.Add(id);
    if (moving.empty())
        return;

    // An item waits for those around its group, but not for a box that moves too: the box may wait for the item.
    auto movingGroups = GetRelocatingActionsIds(context);
    // Moving items that hang together wait for the surroundings of the whole group, not for each
    // other.
    auto neighbors = GroupByNeighbors(moving, field);
    CellChooser chooser(_placesToSnap, _selector, LuckinessFeatureType::RelocateNonFallingBubbles, context,
                        context.GameFieldRepository());
    for (GridItemId id : moving)
    {
        // Built anew for each item, so that it takes in the moves just recorded for those before
        // it.
        auto place = chooser.Choose(GetPlaceGoodness(field.GetType(id), context, field, _destroyable));
        auto& group = *std::ranges::find_if(neighbors, [&](auto& group) { return group.Contains(id); });
        GridItemIdList triggered = GetGridItemIds(field.GetSurroundingGridItems(group));
        std::erase_if(triggered, [&](GridItemId id) { return std::ranges::count(movingGroups, id) > 0; });
        context.AddAction(std::make_shared<RelocateBubbleActionVo>(std::move(triggered), id, std::vector{*place}));
    }
    RemoveFromFallingActions(context, moving);
}
}
