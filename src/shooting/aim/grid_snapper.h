#pragma once

#include "grid/bubble_dynamic_utils.h"
#include "grid/dynamic_bubble_game_settings.h"
#include "shooting/aiming_mode.h"

#include <optional>
#include <vector>

namespace velmora
{
// Tells where a shot ends that touches the grid at some point: on a bubble, or in a free cell beside one. All places
// are the world's. It looks at the bubbles as they stand on screen.
class GridSnapper
{
public:
    GridSnapper(const IBubbleDynamicUtils& bubbleDynamicUtils, const IDynamicBubbleGameSettings& settings)
        : _bubbleDynamicUtils(bubbleDynamicUtils)
        , _settings(settings)
    {
    }

    // Nothing when no bubble is near.
    std::optional<Vec2> AdjustToGrid(Vec2 collisionPoint, AimingMode aimingMode) const;
    // The free places beside the bubbles near the point, the nearest first.
    std::vector<Vec2> GetNearestSnapPositions(Vec2 collisionPoint) const;

private:
    std::vector<Vec2> GetCollideBubbles(Vec2 location) const;

    const IBubbleDynamicUtils& _bubbleDynamicUtils;
    const IDynamicBubbleGameSettings& _settings;
};
}
