/*
 * Turns a touch into the place a shot will hit and keeps the result for other code to read. A
 * touch runs through the path, whose last point the snapper moves to a grid place; a failed snap
 * clears the stored positions. The touch that aimed at the former place is kept, so that firing
 * can go back to it.
 */
#include "shooting/aim/aim_model.h"

#include "engine/events/message_dispatcher.h"
#include "engine/tasks/time.h"
#include "grid/bubble_events.h"
#include "shooting/aim/aim_line_debug_util.h"

namespace velmora
{
void AimModel::SetIsAiming(bool isAiming)
{
    if (_isAiming == isAiming)
        return;
    _isAiming = isAiming;
    MessageDispatcher::SendMessage(isAiming ? BubbleEvents::Aiming : BubbleEvents::AimingFinished);
}

void AimModel::ClearAimingPositions()
{
    _touchPosition = NoTouch;
    _previousTouchPosition = {};
    _visualEdgePosition = {};
    _aimTargetPosition = {};
}

bool AimModel::CalculateAimingPositionBasedOnTouch(Vec2 touchPosition, Vec2 shooterFrontBubblePosition,
                                                   AimingMode aimingMode)
{
    _path.Calculate(shooterFrontBubblePosition, touchPosition, _points);
    if (AimLineDebugUtil::DebugEnabled)
        AimLineDebugUtil::DrawPoint(_points.back(), 0.05f, {1, 0, 0}, 2);
    auto target = _snapper.AdjustToGrid(_points.back(), aimingMode);
    _isProperTarget = target.has_value();
    if (!target)
    {
        ClearAimingPositions();
        return false;
    }

    // Targets less than 0.00001 apart count as the same, so float noise does not restart the
    // correction time.
    if (!_aimTargetPosition || (*_aimTargetPosition - *target).SquaredLength() >= 1e-10f)
    {
        _lastAimingTime = Time::Now;
        _aimTargetPosition = target;
        // _touchPosition still holds the last touch on the old target here, so it must be read
        // before it is overwritten below. The first target has no earlier touch and takes its own.
        _previousTouchPosition = _previousTouchPosition ? _touchPosition : touchPosition;
    }
    _visualEdgePosition = target;
    _touchPosition = touchPosition;
    if (aimingMode == AimingMode::ToBubble)
        _isProperTarget = _views.IsVisible(_positions.GridFromWorldPosition(*target), false);
    return _isProperTarget;
}

// A finger slips a little when it is lifted. The shot goes where it aimed just before.
bool AimModel::RecalculateAimingPositionsBeforeFire(Vec2 shooterFrontBubblePosition, AimingMode aimingMode)
{
    bool hasJustChanged = Time::Now - _lastAimingTime < _settings.AimingCorrectionDelta();
    if (!hasJustChanged || !_previousTouchPosition || !_isProperTarget)
        return _isProperTarget;
    // When the replay moves the target, it counts as a change itself: it restarts the time and
    // makes the slipped touch the previous one.
    return CalculateAimingPositionBasedOnTouch(*_previousTouchPosition, shooterFrontBubblePosition, aimingMode);
}
}
