#include "shooting/aim/aim_controller.h"

#include "engine/events/message_dispatcher.h"
#include "grid/bubble_events.h"

namespace velmora
{
void AimController::InitializeLevel()
{
    _helper.AimingStarted.Add(this, &AimController::OnAimingStarted);
    _helper.Moved.Add(this, &AimController::OnMoved);
    _helper.Fired.Add(this, &AimController::OnFired);
    _helper.AimingFinished.Add(this, &AimController::OnAimingFinished);
    _registration = _shooter.RegisterShootInput(*this);
}

void AimController::OnMoved(Vec2 position)
{
    auto front = _shooter.FrontBubblePosition();
    if (!_aim.IsAiming() || !front)
        return;
    _aim.CalculateAimingPositionBasedOnTouch(position, *front, _shooter.AimingMode());
    MessageDispatcher::SendMessageData(BubbleEvents::AimingPositionChanged, _aim.VisualEdgePosition());
}

void AimController::OnFired()
{
    auto front = _shooter.FrontBubblePosition();
    if (!front)
        return;
    bool isProper = AimInput::IsMouse() ? _aim.IsProperTarget()
                                        : _aim.RecalculateAimingPositionsBeforeFire(*front, _shooter.AimingMode());
    if (isProper)
        ShootTriggered();
}

void AimController::OnAimingFinished()
{
    _aim.ClearAimingPositions();
    _aim.SetIsAiming(false);
}
}
