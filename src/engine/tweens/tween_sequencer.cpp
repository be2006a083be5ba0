/*
 * Builds a playable sequence from authored steps. MakeTween makes a small sequence of each step,
 * with all its changes beginning after the step's delay, and Play strings these together.
 * Everything is built anew at each play, so edited steps count from then on.
 */
#include "engine/tweens/tween_sequencer.h"

namespace engine
{
namespace
{
const RegisterComponent<TweenSequencer> TweenSequencerRegistered;

Tween MakeTween(const TweenStep& step)
{
    SceneObject& target = *step.target;
    auto changes = Sequence(target).Wait(step.delay);
    auto add = [&](const Tween& change) { changes.Insert(step.delay, change.Ease(step.ease)); };
    // Call goes to the present end of the sequence, which is the delay only while no change is in
    // it. With a delay of 0.2 and 0.5 seconds it would come at 0.7 if it were added after the
    // move.
    if (step.active)
        changes.Call([&target, active = *step.active] { target.SetActive(active); });
    if (step.move)
        add(Move(target, *step.move, step.seconds, step.space));
    if (step.scale)
        add(Scale(target, *step.scale, step.seconds));
    if (step.rotate)
        add(Rotate(target, *step.rotate, step.seconds, RotateMode::Full));
    if (step.fade)
        add(Fade(target.Require<ITinted>(), *step.fade, step.seconds));
    if (step.tint)
        add(Tint(target.Require<ITinted>(), *step.tint, step.seconds));
    return changes;
}
}

void TweenStep::Describe(Fields<TweenStep>& fields)
{
    fields("target", &TweenStep::target)("seconds", &TweenStep::seconds)("delay", &TweenStep::delay);
    fields("ease", &TweenStep::ease)("join", &TweenStep::isJoined)("move", &TweenStep::move);
    fields("space", &TweenStep::space)("scale", &TweenStep::scale)("rotate", &TweenStep::rotate);
    fields("fade", &TweenStep::fade)("tint", &TweenStep::tint)("active", &TweenStep::active);
}

void TweenSequencer::Describe(Fields<TweenSequencer>& fields)
{
    fields("steps", &TweenSequencer::_steps)("loops", &TweenSequencer::_loops)("loop", &TweenSequencer::_loop);
    fields("playOnAwake", &TweenSequencer::_playOnAwake);
}

void TweenSequencer::OnEnable()
{
    if (_playOnAwake)
        Play();
}

Tween TweenSequencer::Play()
{
    // New tweens read where things stand when they begin. Without going back first, a second play
    // would start from halfway through the first.
    if (_playing.IsRunning())
        _playing.Rewind();
    Sequence sequence(*this);
    // A joined step begins where the step before does, ahead of that one's delay, because the
    // delay lies inside the step's own sequence. A joined first step begins at 0.
    for (auto& step : _steps)
        if (step.target)
            step.isJoined ? sequence.Join(MakeTween(step)) : sequence.Append(MakeTween(step));
    return _playing = sequence.Loops(_loops, _loop);
}
}
