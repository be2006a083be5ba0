/*
 * Gives a skeleton one order on one track and then waits as long as the effect is meant to last.
 * SkeletonEffect holds the course: ActAsync() calls Act() and returns the delay, and the
 * subclasses decide in Act() whether the pose is reset or an animation is set.
 */
#include "animation/players/skeleton_effects.h"

#include "engine/tasks/waits.h"

namespace velmora
{
namespace
{
const RegisterComponent<SpineResetAnimationEffect> SpineResetAnimationEffectRegistered;
const RegisterComponent<SpineSetAnimationEffect> SpineSetAnimationEffectRegistered;
}

void SkeletonEffect::Describe(Fields<SkeletonEffect>& fields)
{
    fields.Of<Effect>()("skeletonAnimation", &SkeletonEffect::_skeletonAnimation);
    fields("trackIndex", &SkeletonEffect::_trackIndex)("durationSeconds", &SkeletonEffect::_durationSeconds);
}

void SkeletonEffect::Play()
{
    // A play still running would make CanPlay() refuse the new one, so it is stopped first.
    StopPlay();
    Forget(PlayAsync({}));
}

bool SkeletonEffect::CanPlay()
{
    if (IsPlaying())
        Report(Severity::Warning, "The " + Type().name + " is already playing!");
    return !IsPlaying();
}

Task<> SkeletonEffect::ActAsync(CancellationToken cancellationToken)
{
    try
    {
        Act(*_skeletonAnimation, _trackIndex);
    }
    catch (...)
    {
        // No delay is returned on this way out, so the flag is cleared here; left set, it would
        // make CanPlay() refuse later plays.
        SetIsPlaying(false);
        throw;
    }
    // DurationSeconds() is virtual, and SpineSetAnimationEffect divides by its speed: 2 authored
    // seconds at a time scale of 4 give a wait of 0.5.
    return Delay(DurationSeconds(), std::move(cancellationToken));
}

void SpineResetAnimationEffect::Describe(Fields<SpineResetAnimationEffect>& fields)
{
    fields.Of<SkeletonEffect>();
}

void SpineResetAnimationEffect::Act(Skeleton& skeleton, int track) const
{
    skeleton.SetToSetupPose();
    skeleton.ClearTrack(track);
}

void SpineSetAnimationEffect::Describe(Fields<SpineSetAnimationEffect>& fields)
{
    fields.Of<SkeletonEffect>()("animationName", &SpineSetAnimationEffect::_animationName);
    fields("loop", &SpineSetAnimationEffect::_loop)("timeScale", &SpineSetAnimationEffect::_timeScale);
}

void SpineSetAnimationEffect::Act(Skeleton& skeleton, int track) const
{
    // TimeScale() is at least 0.01, so an authored 0 plays at 0.01 and turns a duration of 1
    // second into 100 instead of dividing by zero.
    skeleton.SetAnimation(track, _animationName, _loop)->SetSpeed(TimeScale());
}
}
