/*
 * Pops a stretch of one row as a single sequential action: the booster's own id goes in first,
 * then the items in cells up to EffectRadius away from it.
 */
#include "actions/matchers/line_blast_booster_matcher.h"

#include "actions/context_queries.h"

namespace velmora
{
ActionList LineBlastBoosterMatcher::GetActions(const BubblesActionsAnalyzeContext& context, GridItemId gridItemId)
{
    auto field = GetInteractionField(context);
    GridItemIdSet popping{gridItemId};
    auto cells = field.GetSameGridYCoordinatesInXRadius(field.GetCoordinate(gridItemId), EffectRadius);
    for (auto& item : field.GetGridItems(cells))
        popping.Add(item.Id);
    return {std::make_shared<SequentialPopBubbleActionVo>(gridItemId, popping)};
}
}
