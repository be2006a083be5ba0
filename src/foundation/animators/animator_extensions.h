#pragma once

#include "engine/animation/animator.h"
#include "engine/animation/skeleton.h"
#include "game.h"

#include <string>

namespace velmora
{
// Plays the state until the animator is in another one.
Task<> PlayTillStateChangeAsync(Animator& animator, std::string stateName, CancellationToken token);
// Plays the state until the animator has come to the expected one.
Task<> PlayTillStateChangeAsync(Animator& animator, std::string stateName, std::string expectedStateName,
                                CancellationToken token);

// Begins with another state than the animator's first.
class AnimatorOnAwakePlayer : public Component
{
public:
    static void Describe(Fields<AnimatorOnAwakePlayer>& fields);

protected:
    void Awake() override { _animator->Play(_animationsStateName); }

    Ref<Animator> _animator;
    std::string _animationsStateName;
};

// Begins anywhere in the state's clip, so that many of a kind don't move in step.
class FromRandomFrameAnimatorOnAwakePlayer : public AnimatorOnAwakePlayer
{
public:
    static void Describe(Fields<FromRandomFrameAnimatorOnAwakePlayer>& fields);

protected:
    void Awake() override;
};

// The same for a skeleton's track.
class RandomTrackTimeSpineAnimationStarter : public Component
{
public:
    static void Describe(Fields<RandomTrackTimeSpineAnimationStarter>& fields);

protected:
    void Start() override;

private:
    int _trackIndex = 0;
};

// Tells when its animator has left a state.
class StatePlayedNotifier : public Component
{
public:
    static void Describe(Fields<StatePlayedNotifier>& fields);

    Event<Animator&, const std::string&> Played;

protected:
    void Awake() override;

private:
    void OnStateLeft(const std::string& state);

    Ref<Animator> _animator;
    std::string _state;
};
}
