/*
 * Plays an effect as a screen's transition and reports its end through a callback. Animate starts
 * a coroutine that nobody awaits. A new Animate or a Stop cancels the run before it through the
 * cancellation source they share, and a cancelled run doesn't call back.
 */
#include "ui/transitions/animation_framework_transition_component.h"

namespace velmora
{
namespace
{
const RegisterComponent<AnimationFrameworkTransitionComponent> AnimationFrameworkTransitionComponentRegistered;
}

void AnimationFrameworkTransitionComponent::Describe(Fields<AnimationFrameworkTransitionComponent>& fields)
{
    fields("effect", &AnimationFrameworkTransitionComponent::_effect);
}

void AnimationFrameworkTransitionComponent::Animate(SceneObject& target, std::function<void()> callWhenFinished)
{
    Forget(AnimateAsync(target, std::move(callWhenFinished)));
}

Task<> AnimationFrameworkTransitionComponent::AnimateAsync(Ref<SceneObject>, std::function<void()> callWhenFinished)
{
    // The member is emptied before the cancel, so that code which runs during it finds no source
    // left to cancel.
    if (auto playing = std::exchange(_playingEffectCts, {}))
        playing->Cancel();
    // The coroutine keeps its own token, since the member may hold a later run's source, or none,
    // when the effect ends.
    auto token = _playingEffectCts.emplace({_lifetimeCancellationToken}).Token();
    std::exception_ptr error;
    try
    {
        co_await _effect->PlayAsync(token);
    }
    catch (...)
    {
        error = std::current_exception();
    }
    // The screen waits for its way to end, also when the effect was completed early or couldn't play.
    if (!token.IsCancelled())
        callWhenFinished();
    if (error)
        std::rethrow_exception(error);
}

void AnimationFrameworkTransitionComponent::Stop(SceneObject&)
{
    if (auto playing = std::exchange(_playingEffectCts, {}))
        playing->Cancel();
}
}
