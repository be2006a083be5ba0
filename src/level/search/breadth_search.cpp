/*
 * Holds two flood fills. The simple one returns cells in order of discovery and uses its result
 * list as the queue. The other keeps visited flags per row, which it extends as the search nears
 * their edge, collects the group from those flags, and then writes one common answer into the root
 * map for the whole group.
 */
#include "level/search/breadth_search.h"

#include <algorithm>

namespace velmora
{
const std::vector<Vec2Int>& BreadthSearch::GetReachableList(const GameFieldGrid& grid, Vec2Int start)
{
    // The loop goes by index because push_back may move the list's memory while it is being
    // walked.
    _reached.assign(1, start);
    for (std::size_t next = 0; next < _reached.size(); next++)
        for (Vec2Int cell : grid.GetNeighbors(_reached[next]))
            if (std::ranges::find(_reached, cell) == _reached.end())
                _reached.push_back(cell);
    return _reached;
}

const std::vector<Vec2Int>& BreadthSearch::GetReachableList(const GameFieldGrid& grid, RootMap& rootMap, Vec2Int start,
                                                            bool& connectedToRoot)
{
    // Wipes every row used so far as well as the new ones. A first search from row 5 fills rows 5
    // to 15; a next one from row 12 fills 5 to 22.
    FillRows(std::min(start.y, _filledFrom), std::max(start.y + ExtendsCacheBubbleRowsCountStep, _filledTo));
    _visitedBesideRows.clear();
    _frontier.assign(1, start);
    Visit(start);
    connectedToRoot = false;
    for (std::size_t next = 0; next < _frontier.size(); next++)
        for (Vec2Int cell : grid.GetNeighbors(_frontier[next]))
        {
            if (cell.y < _filledFrom)
                FillRows(cell.y - 1, _filledFrom - 1);
            // Begins after the last filled row, because filling a row again would wipe this
            // search's flags. With rows filled up to 15, a cell in row 15 adds rows 16 to 25.
            if (cell.y >= _filledTo)
                FillRows(_filledTo + 1, cell.y + ExtendsCacheBubbleRowsCountStep);
            if (!Visit(cell))
                continue;
            _frontier.push_back(cell);
            auto* mark = rootMap.Find(cell);
            // The start's own mark isn't looked at. The search goes on after a root is found,
            // since the whole group has to be marked.
            connectedToRoot |= mark && *mark == RootMark::Root;
        }

    _reached.clear();
    for (auto& row : _rows)
        for (std::size_t x = 0; x < row.visited.size(); x++)
            if (row.visited[x])
                _reached.push_back({static_cast<int>(x), row.y});
    _reached.insert(_reached.end(), _visitedBesideRows.begin(), _visitedBesideRows.end());
    // Written only after the walk: the grid's passable test may read this same map, as
    // RootNavigator's does.
    for (Vec2Int cell : _reached)
        rootMap[cell] = connectedToRoot ? RootMark::Root : RootMark::NotRoot;
    return _reached;
}

// Rows that are there already are wiped and keep their place in the order.
void BreadthSearch::FillRows(int from, int to)
{
    for (int y = from; y <= to; y++)
    {
        auto row = std::ranges::find(_rows, y, &Row::y);
        if (row == _rows.end())
            row = _rows.insert(row, Row{y, {}});
        // A negative width counts as an empty row, so its cells go to the list beside the rows.
        row->visited.assign(std::max(0, _level.GetRowWidth(y)), false);
    }
    _filledFrom = std::min(_filledFrom, from);
    _filledTo = std::max(_filledTo, to);
}

// False when the search was here before.
bool BreadthSearch::Visit(Vec2Int cell)
{
    // The cell's row must have been filled before, as the result of the search is used unchecked.
    auto& visited = std::ranges::find(_rows, cell.y, &Row::y)->visited;
    if (cell.x < 0 || cell.x >= static_cast<int>(visited.size()))
    {
        if (std::ranges::find(_visitedBesideRows, cell) != _visitedBesideRows.end())
            return false;
        _visitedBesideRows.push_back(cell);
        return true;
    }
    if (visited[cell.x])
        return false;
    return visited[cell.x] = true;
}
}
