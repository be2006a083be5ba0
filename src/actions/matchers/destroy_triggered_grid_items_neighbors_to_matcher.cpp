/*
 * Pops a triggered item itself when one of its top neighbours is of a configured type.
 */
#include "actions/matchers/destroy_triggered_grid_items_neighbors_to_matcher.h"

#include "actions/context_queries.h"

namespace velmora
{
void DestroyTriggeredGridItemsNeighborsToMatcher::Match(BubblesActionsAnalyzeContext& context)
{
    auto field = GetInteractionField(context);
    // The neighbour check comes first, so an item without such a neighbour isn't handled here.
    for (GridItemId id : GetTriggeredGridItemIds(context))
        if (std::ranges::any_of(field.GetTopNeighborGridItems(id),
                                [&](auto& item) { return _config.Match(item.Type); }) &&
            context.HandleGridItemId(id))
            context.AddAction(std::make_shared<PopBubbleActionVo>(id, id));
}
}
