/*
 * Pops a triggered item that has no neighbours, naming the item itself as the trigger.
 */
#include "actions/matchers/destroy_have_no_neighbors_triggered_grid_items_matcher.h"

#include "actions/context_queries.h"

namespace velmora
{
void DestroyHaveNoNeighborsTriggeredGridItemsMatcher::Match(BubblesActionsAnalyzeContext& context)
{
    for (GridItemId id : GetTriggeredGridItemIds(context))
    {
        // A single neighbour of whatever type is enough to keep the item from popping here.
        if (!context.GameFieldRepository().GetNeighborGridItems(id).empty())
            continue;
        if (!context.HandledMatcherGridItemId(this, id))
            return;
        context.AddAction(std::make_shared<PopBubbleActionVo>(id, id));
    }
}
}
