/*
 * Builds a scoring function for candidate cells from a snapshot of what is leaving and what is
 * moving at the time of the call. Moves recorded later are not seen, so a caller that places
 * several items has to ask for a new function each time.
 */
#include "actions/matchers/place_goodness.h"

#include "actions/context_queries.h"
#include "grid/bubbles_utils.h"

namespace velmora
{
std::function<float(Vec2Int)> GetPlaceGoodness(GridItemType type, const BubblesActionsAnalyzeContext& context,
                                               const BubblesGameFieldRepository& field,
                                               const DestroyableBubblesConfig& destroyable)
{
    // `field` is held by reference and must outlive the returned function; the other captures are
    // copies.
    return [=, &field, leaving = GetGridItemIdsWillBeRemovedFromRepository(context, destroyable, true),
            moves = GetRelocateGridItemsMapping(GetRelocatingActions(context))](Vec2Int cell)
    {
        for (auto neighbor : BubbleGridUtils::NeighborsGridCoordinates(cell))
            for (auto& item : field.GetGridItems(neighbor))
                if (!leaving.Contains(item.Id) && BubblesUtils::AreMatching(item.Type, type))
                    return 1.f;
        for (auto& [id, newCell] : moves)
            if (newCell == cell && BubblesUtils::AreMatching(field.GetType(id), type))
                return 1.f;
        return -1.f;
    };
}
}
