/*
 * Starts animator states, waits for them to end, and lets scene objects begin or report animations
 * by themselves. Both waits play the state first, then check CurrentState() until it fits or a
 * token is cancelled. The components get their references and names through the fields listed in
 * Describe, so these have to be filled before Awake or Start uses them. StatePlayedNotifier
 * doesn't poll: it listens to its animator's StateLeft.
 */
#include "foundation/animators/animator_extensions.h"

#include "engine/tasks/waits.h"
#include "foundation/random/visual_random.h"

namespace velmora
{
namespace
{
const RegisterComponent<AnimatorOnAwakePlayer> AnimatorOnAwakePlayerRegistered;
const RegisterComponent<FromRandomFrameAnimatorOnAwakePlayer> FromRandomFrameAnimatorOnAwakePlayerRegistered;
const RegisterComponent<RandomTrackTimeSpineAnimationStarter> RandomTrackTimeSpineAnimationStarterRegistered;
const RegisterComponent<StatePlayedNotifier> StatePlayedNotifierRegistered;
}

Task<> PlayTillStateChangeAsync(Animator& animator, std::string stateName, CancellationToken token)
{
    animator.Play(stateName);
    // The animator's own token is joined in because the condition reads the animator by reference
    // at each check.
    CancellationSource ended{token, animator.Token()};
    co_await WaitUntil([&] { return animator.CurrentState() != stateName; }, ended.Token());
}

Task<> PlayTillStateChangeAsync(Animator& animator, std::string stateName, std::string expectedStateName,
                                CancellationToken token)
{
    animator.Play(stateName);
    CancellationSource ended{token, animator.Token()};
    // States in between don't end this wait: with "Open" played and "Idle" expected, a passing
    // "Opened" keeps it going.
    co_await WaitUntil([&] { return animator.CurrentState() == expectedStateName; }, ended.Token());
}

void AnimatorOnAwakePlayer::Describe(Fields<AnimatorOnAwakePlayer>& fields)
{
    fields("animator", &AnimatorOnAwakePlayer::_animator);
    fields("animationsStateName", &AnimatorOnAwakePlayer::_animationsStateName);
}

void FromRandomFrameAnimatorOnAwakePlayer::Describe(Fields<FromRandomFrameAnimatorOnAwakePlayer>& fields)
{
    fields.Of<AnimatorOnAwakePlayer>();
}

void FromRandomFrameAnimatorOnAwakePlayer::Awake()
{
    _animator->Play(_animationsStateName, VisualRandom(0, 1));
}

void RandomTrackTimeSpineAnimationStarter::Describe(Fields<RandomTrackTimeSpineAnimationStarter>& fields)
{
    fields("trackIndex", &RandomTrackTimeSpineAnimationStarter::_trackIndex);
}

void RandomTrackTimeSpineAnimationStarter::Start()
{
    // A track without a current playback gives null and is left as it is.
    if (auto* playback = Object().Require<Skeleton>().Current(_trackIndex))
        playback->SetTime(VisualRandom(0, playback->Seconds()));
}

void StatePlayedNotifier::Describe(Fields<StatePlayedNotifier>& fields)
{
    fields("animator", &StatePlayedNotifier::_animator)("state", &StatePlayedNotifier::_state);
}

void StatePlayedNotifier::Awake()
{
    _animator->StateLeft.Add(this, &StatePlayedNotifier::OnStateLeft);
}

void StatePlayedNotifier::OnStateLeft(const std::string& state)
{
    // Other states that the animator leaves are dropped here.
    if (state == _state)
        Played.Raise(*_animator, state);
}
}
