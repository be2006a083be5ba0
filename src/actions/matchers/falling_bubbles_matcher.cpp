/*
 * Rebuilds the falls from what the current actions destroy. The checker returns groups of cells,
 * and Match turns them into item ids.
 */
#include "actions/matchers/falling_bubbles_matcher.h"

#include "actions/context_queries.h"

namespace velmora
{
void FallingBubblesMatcher::Match(BubblesActionsAnalyzeContext& context)
{
    // Old falls go before the early return, so none survives when nothing is destroyed any longer.
    context.RemoveActions(BubbleActionType::Fall);
    auto destroyed = GetGridItemIds(GetDestroyableActions(context, _destroyable, true));
    if (destroyed.empty())
        return;

    auto& field = context.GameFieldRepository();
    for (auto& [emptied, fallen] : _checker.GetFallingGridItemIds(field, destroyed))
    {
        GridItemIdList triggered, falling;
        for (auto& item : field.GetGridItems(emptied))
            triggered.push_back(item.Id);
        // A fallen cell can still contain a destroyed layer, which must not fall as well.
        for (auto& item : field.GetGridItems(fallen))
            if (!destroyed.Contains(item.Id))
                falling.push_back(item.Id);
            else if (GridItemTypes::Pins.Contains(item.Type))
                triggered.push_back(item.Id); // the snowflake that held it where it was
        context.AddAction(std::make_shared<FallBubbleActionVo>(std::move(triggered), std::move(falling)));
    }
}
}
