/*
 * Answers where the character can go: a breadth search lists the reachable cells, and an A* search
 * then finds the way to the highest of them.
 */
#include "round/lead_up/lead_up_navigator.h"

#include "level/search/a_star_search.h"

#include <algorithm>

namespace velmora
{
std::vector<Vec2Int> LeadUpNavigator::FindPath(Vec2Int startPosition, const GameFieldGrid& gameFieldGrid)
{
    if (_views.GlobalStorage().empty())
        return {};
    auto& reachable = _search.GetReachableList(gameFieldGrid, startPosition);
    // Among cells of equal height the first in the list wins.
    Vec2Int goal = *std::ranges::min_element(reachable, {}, &Vec2Int::y);
    AStarSearch search(gameFieldGrid, startPosition, goal);
    // A path counts only if a step lies above the start: from row 8, a goal in row 8 gives an
    // empty path, one in row 5 a real one.
    bool leadsUp =
        std::ranges::any_of(search.SearchPaths(), [&](auto& step) { return step.first.y < startPosition.y; });
    return leadsUp ? search.DeconstructPath() : std::vector<Vec2Int>{};
}

bool LeadUpNavigator::IsReachableFrom(Vec2Int startPosition, const GameFieldGrid& gameFieldGrid, Vec2Int endPosition)
{
    return std::ranges::count(_search.GetReachableList(gameFieldGrid, startPosition), endPosition) > 0;
}
}
