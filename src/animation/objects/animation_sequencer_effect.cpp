/*
 * Drives a tween sequencer as an effect. PlayAsync() waits out the start delay, plays the
 * controller's steps and calls Complete() itself once they have ended. Complete() and Cancel()
 * both clear the playing flag before they end the sequencer's tween.
 */
#include "animation/objects/animation_sequencer_effect.h"

namespace velmora
{
namespace
{
const RegisterComponent<AnimationSequencerEffect> AnimationSequencerEffectRegistered;
}

void AnimationSequencerEffect::Describe(Fields<AnimationSequencerEffect>& fields)
{
    fields.Of<Effect>()("controller", &AnimationSequencerEffect::_controller);
}

void AnimationSequencerEffect::Play()
{
    Forget(PlayAsync(CancellationTokenOnDestroy()));
}

Task<> AnimationSequencerEffect::PlayAsync(CancellationToken cancellationToken)
{
    // Joins both tokens, so the play ends with the caller's cancellation or with this component,
    // whichever comes first.
    CancellationSource source{std::move(cancellationToken), CancellationTokenOnDestroy()};
    auto token = source.Token();
    if (token.IsCancelled())
        Cancel();
    if (IsPlaying())
    {
        Report(Severity::Warning, "AnimationSequencerEffect: Currently in the playing state");
        co_return;
    }
    // Set before the first wait, so that a second call during the start delay is turned down as
    // well.
    SetIsPlaying(true);
    co_await Delay(StartDelaySeconds(), token);
    co_await _controller->Play().AsTask(token, OnCancel::Stop);
    Complete();
}

void AnimationSequencerEffect::Complete()
{
    SetIsPlaying(false);
    if (_controller)
        _controller->Playing().Complete();
}

void AnimationSequencerEffect::Cancel()
{
    SetIsPlaying(false);
    if (_controller)
        _controller->Playing().Kill();
}
}
