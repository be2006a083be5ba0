#pragma once

#include "grid/bubble_dynamic_utils.h"
#include "level/search/breadth_search.h"

#include <utility>
#include <vector>

namespace velmora
{
// Finds what loses its hold when cells are removed: groups that no longer hang on a root.
class RootNavigator
{
public:
    // The removed cells that detached a group, and the group's cells.
    using Group = std::pair<std::vector<Vec2Int>, std::vector<Vec2Int>>;

    RootNavigator(const IBubbleLevelVo& level, const IBubbleDynamicUtils& positions)
        : _positions(positions)
        , _search(level)
    {
    }

    // The surround coordinates lie next to the removed ones: a detached group begins there. `outOfBounds` widens the
    // grid. The map learns which cells hold. The answer is good until the next call.
    const std::vector<Group>& GetNotConnectedGroups(RootMap& rootMap, const std::vector<Vec2Int>& surroundCoordinates,
                                                    const std::vector<Vec2Int>& destroyableCoordinates,
                                                    Vec2Int outOfBounds = {});

    static std::vector<Vec2Int>
    GetTriggeredDeAttachFromRootCoordinates(Vec2Int surroundCoordinate,
                                            const std::vector<Vec2Int>& destroyableCoordinates);

private:
    const IBubbleDynamicUtils& _positions;
    BreadthSearch _search;
    std::vector<Group> _groups;
};
}
