/*
 * Finds where a shot ends from the bubble colliders around the collision point. Aiming at bubbles
 * takes the nearest one inside the field. Aiming at free places builds the six neighbour spots of
 * each bubble found, drops those that are outside, taken or already listed, and takes the nearest
 * left. Both ways give nothing when no candidate remains.
 */
#include "shooting/aim/grid_snapper.h"

#include "engine/physics/casts.h"
#include "engine/physics/collider.h"
#include "grid/scene_names.h"
#include "shooting/aim/aim_line_debug_util.h"

#include <algorithm>

namespace velmora
{
namespace
{
constexpr int LayerMask = 1 << 10;

// Squared lengths sort in the same order as lengths and need no root.
auto DistanceTo(Vec2 point)
{
    return [point](Vec2 other) { return (other - point).SquaredLength(); };
}

bool IsAnyNear(const std::vector<Vec2>& points, Vec2 point, float squaredDistance)
{
    return std::ranges::any_of(points, [&](Vec2 other) { return (other - point).SquaredLength() <= squaredDistance; });
}
}

std::optional<Vec2> GridSnapper::AdjustToGrid(Vec2 collisionPoint, AimingMode aimingMode) const
{
    std::vector<Vec2> places;
    if (aimingMode == AimingMode::ToFreePlace)
    {
        places = GetNearestSnapPositions(collisionPoint);
        if (AimLineDebugUtil::DebugEnabled)
            for (Vec2 place : places)
                AimLineDebugUtil::DrawPoint(place, 0.05f, {0, 0, 1}, 2);
    }
    else
    {
        places = GetCollideBubbles(collisionPoint);
        // The check takes the field as centred on x = 0 with a negative left edge: with an edge of
        // -5, a bubble at x = 5.2 is dropped.
        std::erase_if(places, [&](Vec2 place) { return std::abs(place.x) > -_bubbleDynamicUtils.LeftEdge(); });
        std::ranges::stable_sort(places, {}, DistanceTo(collisionPoint));
    }
    return places.empty() ? std::nullopt : std::optional(places.front());
}

std::vector<Vec2> GridSnapper::GetNearestSnapPositions(Vec2 collisionPoint) const
{
    // The slack keeps a place whose x passes the edge by rounding alone. A radius of 0.5 gives
    // 0.05, so with a left edge of -5 places up to 5.05 stay.
    float tolerance = _settings.BubbleRadius() * 0.1f, farthest = tolerance - _bubbleDynamicUtils.LeftEdge();
    auto bubbles = GetCollideBubbles(collisionPoint);
    std::vector<Vec2> places;
    for (Vec2 bubble : bubbles)
        for (int degrees = 0; degrees < 360; degrees += 60)
        {
            // For a bubble at (0, 0) and a size of 1, the six places are (±1, 0) and (±0.5,
            // ±0.87).
            Vec2 place = bubble + Rotated({_settings.BubbleSize(), 0}, static_cast<float>(degrees));
            // Bubbles beside each other share places.
            if (std::abs(place.x) <= farthest && !IsAnyNear(bubbles, place, tolerance) &&
                !IsAnyNear(places, place, tolerance))
                places.push_back(place);
        }
    std::ranges::stable_sort(places, {}, DistanceTo(collisionPoint));
    return places;
}

std::vector<Vec2> GridSnapper::GetCollideBubbles(Vec2 location) const
{
    std::vector<Vec2> bubbles;
    for (auto* collider : Casts::OverlapCircle(location, _settings.BubbleRadius() * 1.5f, LayerMask))
        if (collider->Object().Tag() == Tags::Bubble)
            bubbles.push_back(collider->Object().Position());
    return bubbles;
}
}
