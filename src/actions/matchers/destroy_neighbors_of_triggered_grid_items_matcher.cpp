/*
 * Pops items of the configured types that a triggered item touches, and the triggered item itself
 * if its type is among them.
 */
#include "actions/matchers/destroy_neighbors_of_triggered_grid_items_matcher.h"

#include "actions/context_queries.h"

namespace velmora
{
void DestroyNeighborsOfTriggeredGridItemsMatcher::Match(BubblesActionsAnalyzeContext& context)
{
    auto field = GetInteractionField(context);
    for (GridItemId id : GetTriggeredGridItemIds(context))
    {
        auto touched = field.GetTopNeighborGridItems(id);
        auto pop = [&](const GridItem& item)
        {
            // Marking the item means that two triggered items touching the same one give a single
            // pop.
            if (_config.Match(item.Type) && context.HandledMatcherGridItemId(this, item.Id))
                context.AddAction(std::make_shared<PopBubbleActionVo>(id, item.Id));
        };
        pop(field.Get(id));
        std::ranges::for_each(touched, pop);
    }
}
}
