/*
 * Walks from a cell in one direction, step by step, until the grid or its margin ends. Next makes
 * the single step, and the walk repeats it.
 */
#include "grid/hexagonal_direction_helper.h"

namespace velmora
{
namespace
{
// Odd rows stand half a cell further right, so a slanted line goes straight up from every other row.
Vec2Int Next(Vec2Int cell, HexagonalDirections direction)
{
    // Also 1 for row -1, so the zigzag goes on above the grid. TopLeft from (4, 3) leads to (4,
    // 2), then (3, 1): x changes on every other step.
    int odd = cell.y & 1;
    switch (direction)
    {
    case HexagonalDirections::Left:
        return {cell.x - 1, cell.y};
    case HexagonalDirections::Right:
        return {cell.x + 1, cell.y};
    case HexagonalDirections::TopLeft:
        return {cell.x - 1 + odd, cell.y - 1};
    case HexagonalDirections::TopRight:
        return {cell.x + odd, cell.y - 1};
    default:
        return cell;
    }
}
}

std::vector<Vec2Int> HexagonalDirectionHelper::GetDirectionShift(Vec2Int start, HexagonalDirections direction,
                                                                 bool useOutOfBounds, bool handleSelf) const
{
    std::vector<Vec2Int> cells;
    if (handleSelf)
        cells.push_back(start);
    // Next returns the same cell for these two, so the loop below would not end.
    if (direction == HexagonalDirections::BottomLeft || direction == HexagonalDirections::BottomRight)
        return cells;

    Vec2Int margin = useOutOfBounds ? Vec2Int{3, 3} : Vec2Int{};
    for (auto cell = Next(start, direction); _positions.IsGridCoordinate(cell, margin); cell = Next(cell, direction))
        cells.push_back(cell);
    return cells;
}
}
