#include "shooting/aim/aim_helper.h"

#include "engine/scene/component_type.h"
#include "engine/widgets/pointer_target.h"
#include "foundation/objects/canvas_positions.h"

#include <utility>

namespace velmora
{
namespace
{
const RegisterComponent<AimHelperView> AimHelperViewRegistered;
}

void AimHelper::InitializeLevel()
{
    _view = _settings.AimHelperViewTemplateReference.Create(&*_container.AimContainer);
}

void AimHelper::Tick()
{
    if (!_view)
        return;
    MindNewFinger();
    Vec2 screen;
    bool isTouching = _input.TryGetTouchingPosition(screen);
    if (!isTouching)
        _startedTouchPosition = {};
    if (!isTouching && !_isAiming)
        return;
    bool isAllowed = _interaction.AimingAllowed() && !AimShared::IsTouchOverUI(screen);
    auto point = isTouching && isAllowed ? PointInsideAimPanel(screen) : std::nullopt;
    bool wasAiming = std::exchange(_isAiming, point.has_value());
    if (point && wasAiming)
        Tell("Aiming", Moved, Lerp(*_startedTouchPosition, *point, AimShiftMultiplier));
    else if (point)
    {
        // A finger that left the panel and came back goes on from where it began.
        _startedTouchPosition = _startedTouchPosition.value_or(*point);
        Tell("Aiming", AimingStarted);
        Tell("Aiming", Moved, *point);
    }
    else if (wasAiming)
    {
        if (!isTouching && isAllowed && !AimInput::IsTouchCancelled())
            Tell("Aiming", Fired);
        Tell("Aiming", AimingFinished);
    }
}

void AimHelper::MindNewFinger()
{
    if (_finger == _input.Finger())
        return;
    _finger = _input.Finger();
    _startedTouchPosition = {};
    if (std::exchange(_isAiming, false))
        Tell("Aiming", AimingFinished);
}

std::optional<Vec2> AimHelper::PointInsideAimPanel(Vec2 screenPosition) const
{
    Vec2 point = _camera.Main->ScreenToWorld(screenPosition);
    if (!IsScreenPositionInViewFrustum(screenPosition) || !IsInRect(_view->Object(), point))
        return {};
    return point;
}
}
