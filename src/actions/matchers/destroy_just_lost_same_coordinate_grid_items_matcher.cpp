/*
 * Pops the layers that remain in a cell when another layer of it leaves, provided that the
 * remaining ones are all of the configured types.
 */
#include "actions/matchers/destroy_just_lost_same_coordinate_grid_items_matcher.h"

#include "actions/context_queries.h"

namespace velmora
{
void DestroyJustLostSameCoordinateGridItemsMatcher::Match(BubblesActionsAnalyzeContext& context)
{
    context.RemoveActionOwnerActions(this);
    auto leaving = GetGridItemIdsWillBeRemovedFromRepository(context, _destroyable, true);
    for (GridItemId id : leaving)
    {
        GridItemList left;
        for (auto& item : context.GameFieldRepository().GetSameCoordinateGridItems(id))
            if (!leaving.Contains(item.Id))
                left.Add(item);
        // With a bubble leaving from under a hat, left holds the hat, which pops. If another
        // bubble stays in the cell, nothing there pops.
        if (!std::ranges::all_of(left, [&](auto& item) { return _config.Match(item.Type); }))
            continue;
        for (auto& item : left)
        {
            auto pop = std::make_shared<PopBubbleActionVo>(id, item.Id);
            context.AddOwnAction(this, pop);
        }
    }
}
}
