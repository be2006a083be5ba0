/*
 * Computes the way of a column blast for both the preview and the real pop, so that the two agree
 * on its geometry.
 */
#pragma once

#include "grid/bubble_dynamic_utils.h"
#include "shooting/aim/i_column_booster_helper.h"
#include "shooting/i_bubble_shooter_view.h"

namespace velmora
{
struct AimConfig
{
    // Sets the length and the sampling together, as the way is walked in twice this many steps.
    // The length applies in the front bubble's own space, before ToWorld.
    float AimDistance = 30;
};

class ColumnBoosterHelper : public IColumnBoosterHelper
{
public:
    // Slightly more than a half, so that the steps cover the way: at size 1 and distance 30, 59 *
    // 0.51 = 30.09 passes the end, where 0.5 would stop at 29.5.
    static constexpr float DirectionalStep = 0.51f; // of a bubble

    ColumnBoosterHelper(const AimConfig& config, const IBubbleShooterView& shooter,
                        const IBubbleDynamicUtils& positions, const IDynamicBubbleGameSettings& settings)
        : _config(config)
        , _shooter(shooter)
        , _positions(positions)
        , _settings(settings)
    {
    }

    // An empty aim gives no points. With straightLine the side points are left out.
    std::vector<Vec2> CalculateCollisionPointsBasedOnAim(const std::vector<Vec2>& aimPoints,
                                                         bool straightLine) const override;
    OrderedSet<Vec2Int> GetGridPositions(const std::vector<Vec2>& aimPoints,
                                         const std::function<bool(Vec2Int)>& isGrid) const override;

private:
    const AimConfig& _config;
    const IBubbleShooterView& _shooter;
    const IBubbleDynamicUtils& _positions;
    const IDynamicBubbleGameSettings& _settings;
};
}
