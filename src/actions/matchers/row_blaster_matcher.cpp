/*
 * Makes a destroyed row blast pop the rest of its row, nearest cells first, and finds the row
 * blasts that touch a given item.
 */
#include "actions/matchers/row_blaster_matcher.h"

#include "actions/context_queries.h"

#include <cstdlib>

namespace velmora
{
void RowBlasterMatcher::Match(BubblesActionsAnalyzeContext& context)
{
    auto field = GetInteractionField(context);
    for (auto& blast : GetDestroyedGridItems(context, _destroyable, {GridItemType::RowBlast}))
    {
        auto centre = field.GetCoordinate(blast.Id);
        auto row = field.GetSameGridYCoordinates(centre.y);
        std::erase(row, centre);
        // The empty test comes first, so a blast alone in its row isn't marked as handled.
        if (row.empty() || !context.HandledMatcherGridItemId(this, blast.Id))
            continue;
        // From x = 3, a row listed as 0, 1, 2, 4, 5 becomes 2, 4, 1, 5, 0: cells equally far away
        // keep their order.
        std::ranges::stable_sort(row, {}, [&](Vec2Int cell) { return std::abs(cell.x - centre.x); });
        context.AddAction(
            std::make_shared<PopBubbleActionVo>(blast.Id, GetGridItemIdsToDestroy(field, row, _explodeTransparent)));
    }
}

GridItemList RowBlasterMatcher::GetTriggeredRowBlasts(const BubblesGameFieldRepository& field,
                                                      GridItemId triggeredGridItemId)
{
    GridItemList blasts;
    for (auto& neighbor : field.GetTopNeighborGridItems(triggeredGridItemId))
        if (IsRowBlast(neighbor.Type))
            blasts.Add(neighbor);
    return blasts;
}
}
