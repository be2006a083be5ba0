#pragma once

#include "foundation/collections/small_list.h"
#include "grid/bubble_grid_utils.h"

#include <functional>

namespace velmora
{
// The grid as something to walk through: which neighbours of a cell let one pass.
class GameFieldGrid
{
public:
    explicit GameFieldGrid(std::function<bool(Vec2Int)> passable)
        : _passable(std::move(passable))
    {
    }

    // In the order of BubbleGridUtils::NeighborsGridCoordinates, which decides all ties of the searches.
    SmallList<Vec2Int, 6> GetNeighbors(Vec2Int id) const
    {
        SmallList<Vec2Int, 6> neighbors;
        for (Vec2Int cell : BubbleGridUtils::NeighborsGridCoordinates(id))
            if (_passable(cell))
                neighbors.Add(cell);
        return neighbors;
    }

private:
    std::function<bool(Vec2Int)> _passable;
};
}
