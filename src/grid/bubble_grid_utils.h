#pragma once

#include "engine/base/math.h"
#include "game.h"

#include <array>
#include <optional>
#include <string>
#include <string_view>
#include <vector>

namespace velmora
{
// The grid's cells: x grows to the right, y downwards from row 0 at the top, and every odd row stands half a cell
// further right. Cells above and left of the grid have negative numbers and work the same.
namespace BubbleGridUtils
{
inline constexpr char Separator = '_';

// How level files name a cell: "x_y".
std::string IdFromGridCoordinates(Vec2Int coordinate);
// The cell of such a name. Any other text has none: GridCoordinate fails then.
std::optional<Vec2Int> TryGridCoordinate(std::string_view id);
Vec2Int GridCoordinate(std::string_view id);

constexpr Vec2Int GetAbsDistance(Vec2Int a, Vec2Int b)
{
    return {a.x < b.x ? b.x - a.x : a.x - b.x, a.y < b.y ? b.y - a.y : a.y - b.y};
}

// Top left, top right, left, right, bottom left, bottom right. The order decides whom a search finds first.
constexpr std::array<Vec2Int, 6> NeighborsGridCoordinates(Vec2Int cell)
{
    auto [x, y] = cell;
    int odd = y & 1;
    return {{{x - 1 + odd, y - 1}, {x + odd, y - 1}, {x - 1, y}, {x + 1, y}, {x - 1 + odd, y + 1}, {x + odd, y + 1}}};
}

// How level files name the neighbours, in the same order.
std::array<std::string, 6> NeighborsGridItemIds(Vec2Int cell);

// The cells that so many steps from neighbour to neighbour reach, the centre too, row by row from the top.
std::vector<Vec2Int> GridCoordinatesInRadius(Vec2Int center, int radius);
}
}
