#pragma once

#include "engine/base/ordered_map.h"
#include "level/search/game_field_grid.h"

#include <vector>

namespace velmora
{
// The way from one cell to another, or as far up as one can get.
class AStarSearch
{
public:
    AStarSearch(const GameFieldGrid& grid, Vec2Int start, Vec2Int goal)
        : _grid(grid)
        , _start(start)
        , _goal(goal)
    {
    }

    // From which cell each reached cell was entered.
    const OrderedMap<Vec2Int, Vec2Int>& SearchPaths();
    // After SearchPaths: the steps from the one after the start to the end.
    std::vector<Vec2Int> DeconstructPath() const;

    static int Heuristic(Vec2Int a, Vec2Int b);

private:
    const GameFieldGrid& _grid;
    Vec2Int _start;
    Vec2Int _goal;
    OrderedMap<Vec2Int, Vec2Int> _cameFrom;
    OrderedMap<Vec2Int, int> _costSoFar;
};
}
