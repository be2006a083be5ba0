/*
 * Pops the poison in a cell where an item is changing its type, if the cell also holds a type that
 * the spread config names for this.
 */
#include "actions/matchers/destroy_on_change_grid_item_type_matcher.h"

#include "actions/context_queries.h"

namespace velmora
{
void DestroyOnChangeGridItemTypeMatcher::Match(BubblesActionsAnalyzeContext& context)
{
    context.RemoveActionOwnerActions(this);
    for (GridItemId id : GetGridItemIds(GetChangeGridItemTypeActions(context)))
    {
        auto items = context.GameFieldRepository().GetSameCoordinateGridItems(id);
        auto* poison = std::ranges::find(items, GridItemType::Poisoned, &GridItem::Type);
        if (poison == items.end() ||
            std::ranges::none_of(items,
                                 [&](auto& item) { return _config.IsNeedToDestroyFromOriginChangeType(item.Type); }))
            continue;
        // The triggers are the context's triggered items, not the item that changes.
        auto pop = std::make_shared<PopBubbleActionVo>(GetTriggeredGridItemIds(context), poison->Id);
        context.AddOwnAction(this, pop);
    }
}
}
