/*
 * Starts a search at each surround cell whose hold is still unknown and collects the groups that
 * reach no root. The root map carries the state between these searches: each one marks its whole
 * group, which spares the later cells of that group a search of their own.
 */
#include "level/search/root_navigator.h"

#include <algorithm>

namespace velmora
{
const std::vector<RootNavigator::Group>&
RootNavigator::GetNotConnectedGroups(RootMap& rootMap, const std::vector<Vec2Int>& surroundCoordinates,
                                     const std::vector<Vec2Int>& destroyableCoordinates, Vec2Int outOfBounds)
{
    _groups.clear();
    GameFieldGrid grid(
        [&](Vec2Int cell)
        {
            // Cells marked NotWatched or Root can be passed, while NotRoot blocks the way like an
            // empty place.
            auto* mark = rootMap.Find(cell);
            return mark && *mark != RootMark::NotRoot && _positions.IsGridCoordinate(cell, outOfBounds);
        });
    for (Vec2Int surround : surroundCoordinates)
    {
        // A cell that nobody marked holds nothing.
        auto* mark = rootMap.Find(surround);
        // Also skips cells that an earlier search in this loop has marked, so a group touched by
        // several surround cells is listed once.
        if (!mark || *mark != RootMark::NotWatched)
            continue;
        bool connected = false;
        auto& cells = _search.GetReachableList(grid, rootMap, surround, connected);
        // The cells are copied into the group, because the next search reuses the list behind this
        // reference.
        if (!connected)
            _groups.emplace_back(GetTriggeredDeAttachFromRootCoordinates(surround, destroyableCoordinates), cells);
    }
    return _groups;
}

std::vector<Vec2Int>
RootNavigator::GetTriggeredDeAttachFromRootCoordinates(Vec2Int surroundCoordinate,
                                                       const std::vector<Vec2Int>& destroyableCoordinates)
{
    std::vector<Vec2Int> triggers;
    for (Vec2Int cell : BubbleGridUtils::NeighborsGridCoordinates(surroundCoordinate))
        if (std::ranges::find(destroyableCoordinates, cell) != destroyableCoordinates.end())
            triggers.push_back(cell);
    return triggers;
}
}
