#pragma once

#include "engine/container/lifecycle.h"
#include "engine/text/numbers.h"
#include "shooting/aim/i_aim_model.h"

namespace velmora
{
// How the player aimed, for the statistics.
class AimAnalyticsModel : public IInitializable
{
public:
    explicit AimAnalyticsModel(IAimModel& aim)
        : _aim(aim)
    {
    }

    // In milliseconds.
    int LastShootAimDuration() const { return static_cast<int>(RoundToEven((_finishAimTime - _startAimTime) * 1000)); }
    bool AimHasBounce() const { return _aim.Points().size() > 2; }

    void Initialize() override;

private:
    void OnAiming();
    void OnAimingFinished();

    IAimModel& _aim;
    double _startAimTime = 0;
    double _finishAimTime = 0;
};
}
