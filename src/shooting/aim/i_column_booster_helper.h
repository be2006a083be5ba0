#pragma once

#include "engine/base/math.h"
#include "engine/base/ordered_map.h"
#include "game.h"

#include <functional>
#include <utility>
#include <vector>

namespace velmora
{
// Which way the column blast sweeps through the grid: a straight band along the aim.
class IColumnBoosterHelper
{
public:
    virtual ~IColumnBoosterHelper() = default;
    // Points in the world that it passes.
    virtual std::vector<Vec2> CalculateCollisionPointsBasedOnAim(const std::vector<Vec2>& aimPoints,
                                                                 bool straightLine) const = 0;
    // The cells it sweeps, of those that `isGrid` accepts.
    virtual OrderedSet<Vec2Int> GetGridPositions(const std::vector<Vec2>& aimPoints,
                                                 const std::function<bool(Vec2Int)>& isGrid) const = 0;

    // What lies left and right of a place on its way.
    static std::pair<Vec2, Vec2> GetPerpendiculars(Vec2 center, Vec2 heading, float bubbleSize)
    {
        constexpr float PerpendicularStep = 0.51f;
        Vec2 side = Vec2{-heading.y, heading.x} * (PerpendicularStep * bubbleSize);
        return {center + side, center - side};
    }
};
}
