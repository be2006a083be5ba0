/*
 * Plays a named animation on one of two skeletons, at once or after a delay.
 */
#include "animation/behaviours/vodid_spine_controller.h"

#include "engine/tasks/waits.h"

namespace velmora
{
namespace
{
const RegisterComponent<VodidSpineController> VodidSpineControllerRegistered;
}

void VodidSpineController::Describe(Fields<VodidSpineController>& fields)
{
    fields("spine", &VodidSpineController::_spine)("spineUI", &VodidSpineController::_spineUI);
    fields("delay", &VodidSpineController::_delay)("isUI", &VodidSpineController::_isUI);
    fields.Call("SetAnimation", &VodidSpineController::SetAnimation);
    fields.Call("PlayDelayedAnimation", &VodidSpineController::PlayDelayedAnimation);
}

void VodidSpineController::SetAnimation(const std::string& animation)
{
    // The flag must agree with the reference that is set: only _spineUI is used when it is on, and
    // only _spine when it is off.
    if (_isUI)
        _spineUI->SetAnimation(0, animation, false);
    else
        _spine->SetAnimation(animation);
}

// The name is taken by value so that the coroutine owns a copy; the caller's string may be gone
// when the delay ends.
Task<> VodidSpineController::PlayDelayedAsync(std::string animation)
{
    co_await Delay(_delay, Token());
    SetAnimation(animation);
}
}
