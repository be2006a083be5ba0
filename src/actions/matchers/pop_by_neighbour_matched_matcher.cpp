/*
 * Turns the matches of this step into pops of the listed types beside them. Only actions marked
 * IsMatch count, so bubbles destroyed in another way leave their neighbours alone.
 */
#include "actions/matchers/pop_by_neighbour_matched_matcher.h"

#include "actions/context_queries.h"

namespace velmora
{
void PopByNeighbourMatchedMatcher::Match(BubblesActionsAnalyzeContext& context)
{
    // A repeated run starts afresh instead of adding its pops a second time.
    context.RemoveActionOwnerActions(this);
    auto field = GetInteractionField(context);
    auto matches = GetActionsWhere(GetDestroyableActions(context, _destroyable, false),
                                   [](auto& action) { return action.IsMatch; });
    for (GridItemId id : GetGridItemIds(matches))
    {
        GridItemIdList popping;
        for (auto& neighbor : field.GetTopNeighborGridItems(id))
            if (_config.Types.Contains(neighbor.Type))
                popping.push_back(neighbor.Id);
        if (popping.empty())
            continue;
        auto pop = std::make_shared<PopBubbleActionVo>(id, std::move(popping));
        context.AddOwnAction(this, pop);
    }
}
}
