/*
 * Pops a triggered item together with the coins connected to it, as one sequential pop that counts
 * as a match.
 */
#include "actions/matchers/coins_grid_item_type_matcher.h"

#include "actions/context_queries.h"

namespace velmora
{
namespace
{
void AddCoins(GridItemIdSet& coins, GridItemId beside, const BubblesGameFieldRepository& field)
{
    // Add must report a coin as new before the recursion goes on; otherwise two neighbouring coins
    // would call each other without end.
    for (auto& neighbor : field.GetTopNeighborGridItems(beside))
        if (GridItemTypes::Coins.Contains(neighbor.Type) && coins.Add(neighbor.Id))
            AddCoins(coins, neighbor.Id, field);
}
}

void CoinsGridItemTypeMatcher::Match(BubblesActionsAnalyzeContext& context)
{
    auto field = GetInteractionField(context);
    GridItemIdSet popping;
    for (GridItemId id : GetTriggeredGridItemIds(context))
    {
        if (popping.Contains(id) || context.IsHandledMatcherGridItemId(this, id))
            continue;
        GridItemIdSet group;
        AddCoins(group, id, field);
        if (group.empty())
            continue;
        group.Add(id);
        popping.AddAll(group);
        auto pop = std::make_shared<SequentialPopBubbleActionVo>(id, group);
        pop->IsMatch = true;
        context.AddAction(pop);
        // Marked only after a pop, so an item that found no coins stays open for a later run.
        context.HandledMatcherGridItemId(this, id);
    }
}
}
