/*
 * Works out which groups lose their hold when the given items go. It marks the cells that keep an
 * item as root or not, gathers the cells where a hold may have been lost, and lets the navigator
 * search from those.
 */
#include "actions/matchers/falling_bubbles_checker.h"

#include "grid/grid_item_types.h"

#include <cstdlib>

namespace velmora
{
const std::vector<RootNavigator::Group>&
FallingBubblesChecker::GetFallingGridItemIds(const BubblesGameFieldRepository& field,
                                             const GridItemIdSet& destroyableGridItemIds)
{
    int heldRow = field.CellingRow() + 1;
    OrderedSet<Vec2Int> emptied, surround;
    _rootMap.clear();
    for (auto& [cell, items] : field.GridItemsPerCoordinateStorage())
    {
        bool isLeft = false, isPinned = false, wasPinned = false;
        for (auto& item : items)
        {
            bool isStaying = !destroyableGridItemIds.Contains(item.Id), isPin = GridItemTypes::Pins.Contains(item.Type);
            isLeft |= isStaying;
            isPinned |= isPin && isStaying;
            wasPinned |= isPin;
        }
        // A cell that keeps a pin, or lies in the row next to the ceiling row, holds itself. With
        // CellingRow() at 4 that is row 5.
        if (isLeft)
            _rootMap[cell] = isPinned || cell.y == heldRow ? RootMark::Root : RootMark::NotWatched;
        else if (!items.empty())
            emptied.Add(cell);
        // A bubble can lose its pin while its cell stays occupied, so no emptied cell would point
        // to it.
        if (isLeft && wasPinned)
            surround.Add(cell);
    }

    Vec2Int outOfBounds{0, std::abs(heldRow)};
    for (auto cell : emptied)
        for (auto neighbor : BubbleGridUtils::NeighborsGridCoordinates(cell))
            if (_positions.IsGridCoordinate(neighbor, outOfBounds) && !emptied.Contains(neighbor))
                surround.Add(neighbor);
    return _navigator.GetNotConnectedGroups(_rootMap, {surround.begin(), surround.end()},
                                            {emptied.begin(), emptied.end()}, outOfBounds);
}
}
