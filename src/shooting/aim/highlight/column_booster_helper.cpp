/*
 * Turns the aim into points along a straight way, and those points into grid cells. The heading
 * runs from the first aim point to the last, while the far end is measured from the shooter's
 * front bubble.
 */
#include "shooting/aim/highlight/column_booster_helper.h"

#include <algorithm>

namespace velmora
{
std::vector<Vec2> ColumnBoosterHelper::CalculateCollisionPointsBasedOnAim(const std::vector<Vec2>& aimPoints,
                                                                          bool straightLine) const
{
    if (aimPoints.empty())
        return {};
    Vec2 first = aimPoints.front(), heading = (aimPoints.back() - first).Normalized();
    Vec2 end = _shooter.FrontBubbleTransform().ToWorld(heading * _config.AimDistance);
    // The share of the way that one step covers. With size 1 and distance 30 it is 0.017; the last
    // of the 60 steps gives 59 * 0.017 = 1.003, which the clamp cuts to 1, so the end itself is
    // reached.
    float step = _settings.BubbleSize() * DirectionalStep / _config.AimDistance;
    std::vector<Vec2> points;
    for (int i = 0; i < 2 * _config.AimDistance; i++)
    {
        Vec2 center = first + (end - first) * std::clamp(step * i, 0.f, 1.f);
        points.push_back(center);
        if (straightLine)
            continue;
        // The side points widen the way: 60 steps give 180 points instead of 60.
        auto [left, right] = GetPerpendiculars(center, heading, _settings.BubbleSize());
        points.insert(points.end(), {left, right});
    }
    return points;
}

OrderedSet<Vec2Int> ColumnBoosterHelper::GetGridPositions(const std::vector<Vec2>& aimPoints,
                                                          const std::function<bool(Vec2Int)>& isGrid) const
{
    // Neighbouring points often share a cell, which the set keeps once.
    OrderedSet<Vec2Int> cells;
    for (Vec2 point : CalculateCollisionPointsBasedOnAim(aimPoints, false))
        if (Vec2Int cell = _positions.GridFromWorldPosition(point); isGrid(cell))
            cells.Add(cell);
    return cells;
}
}
