/*
 * Turns cells into names and back, and spreads out from a cell over its neighbours.
 */
#include "grid/bubble_grid_utils.h"

#include <algorithm>
#include <charconv>
#include <fmt/format.h>
#include <stdexcept>

namespace velmora::BubbleGridUtils
{
std::string IdFromGridCoordinates(Vec2Int coordinate)
{
    return fmt::format("{}{}{}", coordinate.x, Separator, coordinate.y);
}

std::optional<Vec2Int> TryGridCoordinate(std::string_view id)
{
    Vec2Int cell;
    const char* end = id.data() + id.size();
    auto x = std::from_chars(id.data(), end, cell.x);
    // The number must stop at the separator, and the second one below at the very end: "3_12"
    // passes, while "3", "3_" and "3_12a" have no cell. A number too large for an int fails as
    // well.
    if (x.ec != std::errc() || x.ptr == end || *x.ptr != Separator)
        return {};
    auto y = std::from_chars(x.ptr + 1, end, cell.y);
    return y.ec == std::errc() && y.ptr == end ? std::optional(cell) : std::nullopt;
}

Vec2Int GridCoordinate(std::string_view id)
{
    if (auto cell = TryGridCoordinate(id))
        return *cell;
    throw std::invalid_argument(fmt::format("A cell of the grid is named like 3_12, not \"{}\"", id));
}

std::array<std::string, 6> NeighborsGridItemIds(Vec2Int cell)
{
    std::array<std::string, 6> ids;
    std::ranges::transform(NeighborsGridCoordinates(cell), ids.begin(), IdFromGridCoordinates);
    return ids;
}

std::vector<Vec2Int> GridCoordinatesInRadius(Vec2Int center, int radius)
{
    std::vector<Vec2Int> cells{center};
    for (int step = 0; step < radius; step++)
    {
        // A copy, because push_back may move the elements of cells while they are being walked.
        auto reached = cells;
        for (auto cell : reached)
            for (auto next : NeighborsGridCoordinates(cell))
                cells.push_back(next);
        // unique drops only adjacent duplicates, so the sort must come first. Radius 1 leaves 7
        // cells, radius 2 leaves 19, and 0 or less just the centre.
        std::ranges::sort(cells, {}, [](Vec2Int cell) { return std::pair(cell.y, cell.x); });
        cells.erase(std::ranges::unique(cells).begin(), cells.end());
    }
    return cells;
}
}
