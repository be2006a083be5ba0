/*
 * Clears the field when the items that would remain are all of the configured types. Match works
 * out what the other actions destroy or drop, checks the rest by the type it is about to have, and
 * pops that rest in one action.
 */
#include "actions/matchers/destroy_left_only_grid_items_matcher.h"

#include "actions/context_queries.h"

namespace velmora
{
void DestroyLeftOnlyGridItemsMatcher::Match(BubblesActionsAnalyzeContext& context)
{
    auto& field = context.GameFieldRepository();
    auto& own = context.GetActionOwnerActions(this);
    GridItemIdList destroyed;
    // This matcher's own earlier pop is left out, as its items would otherwise count as already
    // leaving.
    for (auto& action : GetDestroyableActions(context, _destroyable, true))
        if (std::ranges::find(own, action) == own.end())
            destroyed.insert(destroyed.end(), action->GridItemIds.begin(), action->GridItemIds.end());
    GridItemIdSet leaving(destroyed);
    leaving.AddAll(GetGridItemIds(GetFallingActions(context)));
    TypeMapping changes;
    GetAllChangeGridItemTypeMappings(GetAllChangeGridItemTypeActions(context), changes);

    GridItemIdSet left;
    for (auto& item : field.GetGridItems())
    {
        if (leaving.Contains(item.Id))
            continue;
        // One remaining item of another type is enough to call off the clearing.
        if (!_config.Match(GetUpdatedType(changes, item)))
            return;
        left.Add(item.Id);
    }
    // Everything is leaving already, so there is nothing to pop.
    if (left.empty())
        return;

    // They neither hold others any longer nor move to a new place.
    RemoveTriggeredGridItemIdsFromFallingActions(context, left);
    RemoveFromRelocateActions(context, left);
    std::erase_if(destroyed, [&](GridItemId id)
                  { return GridItemTypes::InteractionTransparentTypes.Contains(field.GetType(id)); });
    context.RemoveActionOwnerActions(this);
    auto pop = std::make_shared<PopBubbleActionVo>(std::move(destroyed), left);
    context.AddOwnAction(this, pop);
}
}
