#pragma once

#include "engine/base/log.h"
#include "shooting/bubble_shooter_controller.h"

namespace velmora::BubbleSimulator
{
// The game's shooter. Since its shots don't fly, they need to know where they end: without that no bubble is taken.
class BubbleShooterController : public velmora::BubbleShooterController
{
public:
    using velmora::BubbleShooterController::BubbleShooterController;

    Task<> OnShootTriggeredAsync() override
    {
        if (_aim.AimTargetPosition())
            return velmora::BubbleShooterController::OnShootTriggeredAsync();
        LogError("A simulated shot needs a target");
        return DoneTask();
    }
};
}
