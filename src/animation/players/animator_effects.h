/*
 * Hands motion over to animators or clip players and itself only keeps time. The two animator
 * effects differ just in the calls they make at the start and on completion, so their base leaves
 * those two hooks open and does the rest. AnimationEffect stands apart, as it plays a given clip
 * with no animator involved.
 */
#pragma once

#include "animation/stoppable_effect.h"
#include "engine/animation/animator.h"
#include "engine/animation/clip_player.h"

namespace velmora
{
// Tells animators something, and takes it back when it completes. What they do meanwhile is theirs, also
// whether it loops.
class BaseAnimatorEffect : public StoppableEffect, public ILoopedEffect
{
public:
    static void Describe(Fields<BaseAnimatorEffect>& fields);

    const std::vector<Ref<Animator>>& Animators() const { return _animators; }
    // The authored time, not the length of the animation. The two have to be matched by hand when
    // a caller waits for the motion to end.
    float DurationSeconds() const override { return _durationSeconds; }
    void Complete() override;

protected:
    bool CanPlay() override;
    Task<> ActAsync(CancellationToken cancellationToken) override;
    // Called for each animator present when a play acts. It is const: the effect keeps no record
    // of what an animator held before.
    virtual void SetAnimatorValue(Animator& animator) const = 0;
    // The counterpart on completion, called just for animators whose object is active.
    virtual void ResetAnimatorValue(Animator& animator) const = 0;

private:
    std::vector<Ref<Animator>> _animators;
    float _durationSeconds = 1;
};

// Holds a bool parameter at true during the play. Completion writes false, not the value from
// before the play.
class BoolAnimatorEffect final : public BaseAnimatorEffect
{
public:
    static void Describe(Fields<BoolAnimatorEffect>& fields);

protected:
    void SetAnimatorValue(Animator& animator) const override { animator.SetBool(_boolParameterName, true); }
    void ResetAnimatorValue(Animator& animator) const override { animator.SetBool(_boolParameterName, false); }

private:
    std::string _boolParameterName;
};

// Sets a trigger at the start and resets it on completion, so that it isn't left set once the
// effect has completed.
class TriggerAnimatorEffect final : public BaseAnimatorEffect
{
public:
    static void Describe(Fields<TriggerAnimatorEffect>& fields);

    // Throws std::invalid_argument when the name is empty.
    void SetTriggerName(const std::string& triggerName);

protected:
    void SetAnimatorValue(Animator& animator) const override { animator.SetTrigger(_triggerName); }
    void ResetAnimatorValue(Animator& animator) const override { animator.ResetTrigger(_triggerName); }

private:
    std::string _triggerName;
};

// Plays one clip on several objects. Completed, it lets them go on; cancelled, it stops them. The clip says
// whether it loops.
class AnimationEffect final : public StoppableEffect, public ILoopedEffect
{
public:
    static void Describe(Fields<AnimationEffect>& fields);

    const std::vector<Ref<ClipPlayer>>& Animations() const { return _animations; }
    float DurationSeconds() const override { return _durationSeconds; }
    // Overridden so that the clip players stop along with the play.
    void Cancel() override;

protected:
    bool CanPlay() override;
    Task<> ActAsync(CancellationToken cancellationToken) override;

private:
    std::vector<Ref<ClipPlayer>> _animations;
    float _durationSeconds = 1;
    Clip _animationClip;
};
}
