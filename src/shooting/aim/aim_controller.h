#pragma once

#include "shooting/aim/aim_helper.h"
#include "shooting/aim/i_aim_model.h"
#include "shooting/i_bubble_shooter_controller.h"

namespace velmora
{
// Dragging aims, lifting the finger shoots.
class AimController : public IBubbleShootTrigger, public ILevelInitializable
{
public:
    AimController(AimHelper& helper, IAimModel& aim, IBubbleShooterController& shooter)
        : _helper(helper)
        , _aim(aim)
        , _shooter(shooter)
    {
    }

    void InitializeLevel() override;

private:
    void OnAimingStarted() { _aim.SetIsAiming(true); }
    void OnMoved(Vec2 position);
    void OnFired();
    void OnAimingFinished();

    AimHelper& _helper;
    IAimModel& _aim;
    IBubbleShooterController& _shooter;
    DisposableAction _registration;
};
}
