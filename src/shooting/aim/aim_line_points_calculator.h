#pragma once

#include "engine/base/math.h"
#include "grid/bubble_game_settings.h"
#include "grid/dynamic_bubble_game_settings.h"
#include "shooting/aim/aim_limiter.h"

#include <vector>

namespace velmora
{
class IAimLinePointsCalculator
{
public:
    virtual ~IAimLinePointsCalculator() = default;
    // The way of a shot into the list: its start, a point at each wall, and its end.
    virtual void Calculate(Vec2 startPosition, Vec2 touchPosition, std::vector<Vec2>& resultsPoints) = 0;
};

// Follows a shot from wall to wall until it meets a bubble.
class AimLinePointsCalculator : public IAimLinePointsCalculator
{
public:
    AimLinePointsCalculator(const AimLimiterModel& limiter, const IBubbleGameSettings& settings,
                            const IDynamicBubbleGameSettings& sizes)
        : _limiter(limiter)
        , _settings(settings)
        , _sizes(sizes)
    {
    }

    void Calculate(Vec2 startPosition, Vec2 touchPosition, std::vector<Vec2>& resultsPoints) override;

private:
    const AimLimiterModel& _limiter;
    const IBubbleGameSettings& _settings;
    const IDynamicBubbleGameSettings& _sizes;
};
}
