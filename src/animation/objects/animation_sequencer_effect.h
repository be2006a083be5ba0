#pragma once

#include "animation/effect.h"
#include "engine/tweens/tween_sequencer.h"

namespace velmora
{
// Plays the steps of a sequencer. When its token is cancelled they stop where they are, and it counts as playing until
// Complete() or Cancel().
class AnimationSequencerEffect final : public Effect
{
public:
    static void Describe(Fields<AnimationSequencerEffect>& fields);

    const Ref<TweenSequencer>& Controller() const { return _controller; }
    // Known once it has played.
    float DurationSeconds() const override { return _controller ? _controller->Playing().Seconds() : 0; }
    void Play() override;
    Task<> PlayAsync(CancellationToken cancellationToken) override;
    void Complete() override;
    void Cancel() override;

private:
    Ref<TweenSequencer> _controller;
};
}
