/*
 * Plays animations on one skeleton track and lets callers wait for the end of one or for a named
 * event in it. Every start or reset first releases the pending waiter and then raises _plays. A
 * coroutine that noted the number after its own start compares it later to learn whether the track
 * still belongs to it.
 */
#include "round/characters/spine_animated_character.h"

namespace velmora
{
namespace
{
const RegisterComponent<SpineAnimatedCharacter> SpineAnimatedCharacterRegistered;
}

void SpineAnimatedCharacter::Describe(Fields<SpineAnimatedCharacter>& fields)
{
    fields("skeletonGraphic", &SpineAnimatedCharacter::_skeletonGraphic);
    fields("idleAnimationName", &SpineAnimatedCharacter::_idleAnimationName);
    fields("throwPoint", &SpineAnimatedCharacter::_throwPoint)("trackIndex", &SpineAnimatedCharacter::_trackIndex);
    fields("mixDuration", &SpineAnimatedCharacter::_mixDuration);
}

Task<> SpineAnimatedCharacter::PlayAnimationAsync(std::string animationName, bool loop, float timeScale)
{
    CancelActiveAnimations();
    SetTimeScale(timeScale);
    _plays++;
    return _skeletonGraphic->PlayAsync(animationName, _trackIndex, loop, Token());
}

void SpineAnimatedCharacter::SetAnimation(const std::string& animationName, bool loop)
{
    CancelActiveAnimations();
    _plays++;
    _skeletonGraphic->SetAnimation(_trackIndex, animationName, loop);
}

void SpineAnimatedCharacter::Reset()
{
    CancelActiveAnimations();
    _plays++;
    _skeletonGraphic->SetEmptyAnimation(_trackIndex, _mixDuration);
}

void SpineAnimatedCharacter::ResetCurrentToIdle()
{
    Reset();
    SetAnimation(_idleAnimationName, true);
}

void SpineAnimatedCharacter::CancelActiveAnimations()
{
    // Emptying _pending before SetResult means that a waiter which resumes at once and starts
    // another animation finds no old source to complete twice.
    if (auto pending = std::exchange(_pending, {}))
        pending->SetResult();
}

Task<> SpineAnimatedCharacter::PlayAnimationAndResetToIdleAfterAsync(std::string animationName, bool loop)
{
    auto animation = PlayAnimationAsync(std::move(animationName), loop, 1);
    // Read after the start, which raises it itself: if the start makes it 5 and another play makes
    // it 6, the idle reset is skipped.
    int play = _plays;
    co_await animation;
    // It also ends when another one begins, and that one shall be seen.
    if (play == _plays)
        ResetCurrentToIdle();
}

Task<> SpineAnimatedCharacter::PlayAnimationAsync(std::string animationName, std::string eventName,
                                                  float customTimeScale)
{
    auto animation = PlayAnimationAndResetToIdleAfterAsync(std::move(animationName), false);
    if (animation.IsDone()) // nobody sees the character
        co_return;
    Forget(animation);
    int play = _plays;
    auto setSpeed = [&](float speed)
    {
        // A negative customTimeScale leaves the speed alone, and so does a play that has lost the
        // track.
        if (auto* current = play == _plays && customTimeScale >= 0 ? _skeletonGraphic->Current(_trackIndex) : nullptr)
            current->SetSpeed(speed);
    };
    setSpeed(customTimeScale);

    CompletionSource<> moment;
    _pending = moment;
    auto skeleton = _skeletonGraphic;
    skeleton->EventFired.Add(&moment,
                             [=](const std::string& fired)
                             {
                                 if (fired == eventName)
                                     moment.SetResult();
                             });
    // Resumes on the event or, if that does not come, when the return to idle or another start
    // calls CancelActiveAnimations.
    co_await moment.Task();
    if (!skeleton)
        co_return;
    // The handler is keyed by the address of a local, so it must go before this coroutine ends.
    skeleton->EventFired.Remove(&moment);
    setSpeed(1);
}
}
