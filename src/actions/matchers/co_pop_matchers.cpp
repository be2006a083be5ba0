/*
 * Makes a destroyed item of the configured types take the layers under it along silently.
 * CoPopMatcher adds the silent pops to the context; CoPopResolverMatcher then collects their ids
 * and takes them out of the other destroyable actions. The resolver therefore has an effect only
 * once those pops are in the context.
 */
#include "actions/matchers/co_pop_matchers.h"

#include "actions/context_queries.h"

namespace velmora
{
void CoPopMatcher::Match(BubblesActionsAnalyzeContext& context)
{
    context.RemoveActionOwnerActions(this);
    auto& field = context.GameFieldRepository();
    for (auto& action : GetDestroyableActions(context, _destroyable, false))
        for (GridItemId id : action->GridItemIds)
        {
            if (!_config.Types.Contains(field.GetType(id)))
                continue;
            GridItemIdList below;
            // Layers come lowest first, so in a cell of bubble and closed golem the bubble is
            // collected and the walk ends at the golem.
            for (auto& item : field.GetSameCoordinateGridItems(id))
            {
                if (_config.Types.Contains(item.Type))
                    break;
                below.push_back(item.Id);
            }
            if (below.empty())
                continue;
            auto pop = std::make_shared<PopBubbleActionVo>(action->TriggeredGridItemIds, std::move(below));
            pop->DestroySilently = true;
            context.AddOwnAction(this, pop);
        }
}

void CoPopResolverMatcher::Match(BubblesActionsAnalyzeContext& context)
{
    auto silent = GetGridItemIds(GetActionsWhere(context, [](auto& action) { return IsDestroySilently(action); }));
    if (silent.empty())
        return;
    for (auto& action : GetDestroyableActions(context, _destroyable, false))
        RemoveFromAction(context, action, silent);
}
}
