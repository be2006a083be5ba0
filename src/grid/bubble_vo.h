#pragma once

#include "engine/base/math.h"
#include "grid/bubble_grid_utils.h"
#include "grid/grid_item_type.h"

#include <string>
#include <vector>

namespace velmora
{
// One cell of a level file: its name, "x_y", and what is stacked in it, the bottom layer first.
struct BubbleVo
{
    BubbleVo(std::string coordinate, std::vector<GridItemType> types)
        : Coordinate(std::move(coordinate))
        , Types(std::move(types))
        , GridCoordinate(BubbleGridUtils::GridCoordinate(Coordinate))
    {
    }
    bool operator==(const BubbleVo&) const = default;

    std::string Coordinate;
    std::vector<GridItemType> Types;
    Vec2Int GridCoordinate;
};
}
