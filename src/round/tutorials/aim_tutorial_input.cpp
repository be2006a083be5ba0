/*
 * Turns a pressed finger or mouse into the events of a lesson's aiming. StartAiming sets the areas
 * and switches the ticks on; each tick compares the present state with the last one and raises an
 * event only on a change. StopAiming forgets everything without raising one.
 */
#include "round/tutorials/aim_tutorial_input.h"

#include "engine/tasks/time.h"
#include "engine/widgets/pointer_target.h"
#include "foundation/input/game_input.h"

#include <algorithm>

namespace velmora
{
namespace
{
const RegisterComponent<AimArea> AimAreaRegistered;
}

Vec2 AimTutorialInput::AimPosition() const
{
    return GameInput::Instance->MousePosition();
}

void AimTutorialInput::StartAiming(std::vector<Ref<AimArea>> areas)
{
    _aimAreas = std::move(areas);
    _aimingEnabled = true;
}

void AimTutorialInput::StopAiming()
{
    _aimAreas.clear();
    _aimingEnabled = false;
    _wasAimingBefore = false;
    _startAimingTime.reset();
}

bool AimTutorialInput::IsInArea() const
{
    Vec2 world = _camera.Main->ScreenToWorld(AimPosition());
    // An area that is gone is skipped, and an empty list is never aimed from.
    return std::ranges::any_of(_aimAreas, [&](auto& area) { return area && IsInRect(area->Transform(), world); });
}

// The frame after the finger was lifted still counts as aiming, and the one after that ends it.
void AimTutorialInput::Tick()
{
    if (!_aimingEnabled)
        return;
    auto& input = *GameInput::Instance;
    bool isPressed = input.GetKey(Key::LeftMouse) || input.TouchCount() == 1;
    if (isPressed && !_startAimingTime)
        _startAimingTime = Time::RealNow;
    bool isInArea = IsInArea();
    // The time runs from the press, not from entering an area: a finger held for 0.5 seconds
    // elsewhere aims as soon as it slides in.
    bool isAiming = isInArea && _startAimingTime && Time::RealNow - *_startAimingTime > SecondsToMeanIt;
    if (!isPressed)
        _startAimingTime.reset();
    if (std::exchange(_wasAimingBefore, isAiming) == isAiming)
        return;
    if (isAiming)
        AimingStarted();
    else if (isInArea)
        AimingFinished();
    else
        AimingInterrupted();
}
}
