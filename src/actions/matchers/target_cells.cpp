/*
 * Foretells the state of cells after the actions gathered so far. The constructor notes what
 * leaves and what moves in, and the lookups combine this with the field, which is held by
 * reference and must outlive the object. Actions added to the context later aren't taken into
 * account.
 */
#include "actions/matchers/target_cells.h"

#include "actions/context_queries.h"
#include "grid/bubbles_utils.h"

#include <ranges>

namespace velmora
{
TargetCells::TargetCells(const BubblesActionsAnalyzeContext& context, const DestroyableBubblesConfig& destroyable)
    : _field(context.GameFieldRepository())
    , _leaving(GetGridItemIdsWillBeRemovedFromRepository(context, destroyable, true))
{
    for (auto& [id, cell] : GetRelocateGridItemsMapping(GetRelocatingActions(context)))
        _arriving.TryAdd(cell, _field.GetType(id));
}

TargetCells::Types TargetCells::GetGridItemTypes(Vec2Int cell) const
{
    // A cell that receives an item shows that item alone, whatever the field still holds there.
    if (auto* arriving = _arriving.Find(cell))
        return {*arriving};
    Types types;
    for (auto& item : _field.GetGridItems(cell))
        if (!_leaving.Contains(item.Id) && !GridItemTypes::InteractionTransparentTypes.Contains(item.Type))
            types.Add(item.Type);
    return types;
}

GridItemType TargetCells::GetTopGridItemType(const Types& types)
{
    // Goes from the top down, so a layer that takes its colour from below, lying over blue, gives
    // blue.
    for (auto type : types | std::views::reverse)
        if (!GridItemTypes::TakesColorFromBelowLayerTypes.Contains(type) &&
            !GridItemTypes::InteractionTransparentTypes.Contains(type))
            return type;
    return GridItemType::Empty;
}

int TargetCells::GetMatchesCount(Vec2Int cell, GridItemType type) const
{
    if (!GridItemTypes::IsMatchable(type))
        return 0;
    auto isMatching = [&](Vec2Int neighbor)
    { return BubblesUtils::AreMatching(GetTopGridItemType(GetGridItemTypes(neighbor)), type); };
    // Neighbours are judged by their future look too, so one that is about to leave doesn't count.
    return static_cast<int>(std::ranges::count_if(BubbleGridUtils::NeighborsGridCoordinates(cell), isMatching));
}
}
