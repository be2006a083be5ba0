/*
 * Pops a pin once its neighbours are all about to leave the field, with those neighbours as the
 * triggers.
 */
#include "actions/matchers/destroy_just_lost_neighbors_grid_items_matcher.h"

#include "actions/context_queries.h"

namespace velmora
{
void DestroyJustLostNeighborsGridItemsMatcher::Match(BubblesActionsAnalyzeContext& context)
{
    auto& field = context.GameFieldRepository();
    auto leaving = GetGridItemIdsWillBeRemovedFromRepository(context, _destroyable, true);
    for (auto& pin : field.GetGridItems(_config.Types))
    {
        auto neighbors = GetGridItemIds(field.GetNeighborGridItems(pin.Id));
        // A pin that is leaving anyway gets no second pop. With no neighbours at all, all_of is
        // true and the pin pops too.
        if (!leaving.Contains(pin.Id) &&
            std::ranges::all_of(neighbors, [&](GridItemId id) { return leaving.Contains(id); }))
            context.AddAction(std::make_shared<PopBubbleActionVo>(neighbors, pin.Id));
    }
}
}
