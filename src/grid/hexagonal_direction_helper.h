#pragma once

#include "grid/bubble_dynamic_utils.h"

#include <cstdint>
#include <vector>

namespace velmora
{
enum class HexagonalDirections : std::int32_t
{
    Left = 0,
    TopLeft = 1,
    BottomLeft = 2,
    Right = 3,
    TopRight = 4,
    BottomRight = 5
};

// Follows a straight line through the grid: where a rocket flies.
class HexagonalDirectionHelper
{
public:
    explicit HexagonalDirectionHelper(const IBubbleDynamicUtils& positions)
        : _positions(positions)
    {
    }

    // The cells from the start to the edge of the grid, or three cells beyond with `useOutOfBounds`. `handleSelf`
    // puts the start first. Nothing flies downwards.
    std::vector<Vec2Int> GetDirectionShift(Vec2Int start, HexagonalDirections direction, bool useOutOfBounds,
                                           bool handleSelf) const;

private:
    const IBubbleDynamicUtils& _positions;
};
}
