/*
 * SearchPaths spreads from the start, cheapest estimate first, and notes for each reached cell
 * where it was entered from. DeconstructPath then follows these notes backwards, so it has to come
 * second.
 */
#include "level/search/a_star_search.h"

#include "foundation/values/priority_queue.h"

#include <algorithm>
#include <cstdlib>

namespace velmora
{
int AStarSearch::Heuristic(Vec2Int a, Vec2Int b)
{
    return std::abs(a.x - b.x) + std::abs(a.y - b.y);
}

const OrderedMap<Vec2Int, Vec2Int>& AStarSearch::SearchPaths()
{
    PriorityQueue<Vec2Int> frontier;
    frontier.Enqueue(_start, 0);
    // The start is its own predecessor, which marks it as reached; DeconstructPath stops there
    // instead of looping.
    _cameFrom[_start] = _start;
    _costSoFar[_start] = 0;
    while (frontier.Count() > 0)
    {
        Vec2Int current = frontier.Dequeue();
        if (current == _goal)
            break;
        int newCost = _costSoFar[current] + 1;
        for (Vec2Int next : _grid.GetNeighbors(current))
        {
            auto* cost = _costSoFar.Find(next);
            // An equally cheap way doesn't replace the one found first, so the order of neighbours
            // settles ties.
            if (cost && newCost >= *cost)
                continue;
            _costSoFar[next] = newCost;
            frontier.Enqueue(next, newCost + Heuristic(_goal, next));
            _cameFrom[next] = current;
        }
    }
    return _cameFrom;
}

std::vector<Vec2Int> AStarSearch::DeconstructPath() const
{
    Vec2Int end = _goal;
    if (!_cameFrom.Contains(_goal))
    {
        // The goal wasn't reached, so the path leads to the reached cell with the smallest y. If
        // none lies above the start, the path is empty.
        end = _start;
        for (auto& [cell, from] : _cameFrom)
            if (cell.y < end.y)
                end = cell;
    }
    std::vector<Vec2Int> path;
    for (Vec2Int cell = end; cell != _start; cell = *_cameFrom.Find(cell))
        path.push_back(cell);
    std::ranges::reverse(path);
    return path;
}
}
