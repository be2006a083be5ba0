/*
 * Starts a list of effects when a clip calls, all after the same fixed delay.
 */
#include "animation/behaviours/tween_path_controller.h"

#include "engine/tasks/waits.h"

namespace velmora
{
namespace
{
const RegisterComponent<TweenPathController> TweenPathControllerRegistered;
constexpr double DelaySeconds = 1.1;
}

void TweenPathController::Describe(Fields<TweenPathController>& fields)
{
    fields("appearEffects", &TweenPathController::_appearEffects);
    fields.Call("PlayTweenPath", &TweenPathController::PlayTweenPath);
}

void TweenPathController::PlayTweenPath()
{
    // Each effect waits in a task of its own, so they start together after 1.1 seconds rather than
    // one after another.
    for (auto& effect : _appearEffects)
        Forget(PlayDelayedAsync(effect));
}

// The waits don't end with this object: the effects may belong to others.
Task<> TweenPathController::PlayDelayedAsync(Ref<CompositeEffect> effect)
{
    co_await Delay(DelaySeconds);
    // Checked after the wait, since the effect may have gone in the meantime.
    if (effect)
        effect->Play();
}
}
