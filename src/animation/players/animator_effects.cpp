/*
 * Starts animators or clip players on several objects and then waits for an authored time, without
 * asking them when they are done. BaseAnimatorEffect holds the shared course: ActAsync() sets a
 * value on the animators and Complete() takes it back, through two hooks that the bool and the
 * trigger variant fill in. AnimationEffect gives its players one clip instead and stops them
 * itself in Cancel().
 */
#include "animation/players/animator_effects.h"

#include "engine/tasks/waits.h"

namespace velmora
{
namespace
{
const RegisterComponent<BoolAnimatorEffect> BoolAnimatorEffectRegistered;
const RegisterComponent<TriggerAnimatorEffect> TriggerAnimatorEffectRegistered;
const RegisterComponent<AnimationEffect> AnimationEffectRegistered;
}

void BaseAnimatorEffect::Describe(Fields<BaseAnimatorEffect>& fields)
{
    fields.Of<Effect>()("animators", &BaseAnimatorEffect::_animators);
    fields("durationSeconds", &BaseAnimatorEffect::_durationSeconds)("isLooped", &BaseAnimatorEffect::_isLooped);
}

bool BaseAnimatorEffect::CanPlay()
{
    if (IsPlaying())
        Report(Severity::Warning, "BaseAnimatorEffect: Already playing! New PlayAsync() is discarded");
    return !IsPlaying();
}

Task<> BaseAnimatorEffect::ActAsync(CancellationToken cancellationToken)
{
    // Empty entries are passed over, so one missing animator doesn't hold up the others.
    for (auto& animator : _animators)
        if (animator)
            SetAnimatorValue(*animator);
    // The wait is equally long whether or not isLooped is set.
    return Delay(_durationSeconds, std::move(cancellationToken));
}

void BaseAnimatorEffect::Complete()
{
    StopPlay();
    // An animator whose object is inactive is left alone, so its value isn't taken back here.
    for (auto& animator : _animators)
        if (animator && animator->Object().IsActive())
            ResetAnimatorValue(*animator);
}

void BoolAnimatorEffect::Describe(Fields<BoolAnimatorEffect>& fields)
{
    fields.Of<BaseAnimatorEffect>()("boolParameterName", &BoolAnimatorEffect::_boolParameterName);
}

void TriggerAnimatorEffect::Describe(Fields<TriggerAnimatorEffect>& fields)
{
    fields.Of<BaseAnimatorEffect>()("triggerName", &TriggerAnimatorEffect::_triggerName);
}

void TriggerAnimatorEffect::SetTriggerName(const std::string& triggerName)
{
    // Checked before the assignment, so a refused name leaves the former one in place.
    if (triggerName.empty())
        throw std::invalid_argument("Argument for TriggerAnimatorEffect.SetTriggerName cannot be Null or Empty string. "
                                    "You trying to set: " +
                                    triggerName);
    _triggerName = triggerName;
}

// ---- AnimationEffect

void AnimationEffect::Describe(Fields<AnimationEffect>& fields)
{
    fields.Of<Effect>()("animations", &AnimationEffect::_animations);
    fields("durationSeconds", &AnimationEffect::_durationSeconds)("isLooped", &AnimationEffect::_isLooped);
    fields("animationClip", &AnimationEffect::_animationClip);
}

bool AnimationEffect::CanPlay()
{
    if (IsPlaying())
        Report(Severity::Warning, "AnimationEffect: Already playing! New PlayAsync() is discarded");
    return !IsPlaying();
}

Task<> AnimationEffect::ActAsync(CancellationToken cancellationToken)
{
    for (auto& animation : _animations)
        if (animation)
        {
            // The players get the clip at each play, so they all show this effect's clip, whatever
            // they held before.
            animation->SetClip(_animationClip);
            animation->Play();
        }
    return Delay(_durationSeconds, std::move(cancellationToken));
}

void AnimationEffect::Cancel()
{
    // The players run on their own, so ending the wait alone would leave the clip going.
    for (auto& animation : _animations)
        if (animation)
            animation->Stop();
    StopPlay();
}
}
