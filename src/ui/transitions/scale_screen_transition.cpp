/*
 * Scales a screen up when it comes and down to nothing when it goes, in real time, with the shared
 * fade beside it. Animate replaces a motion that still runs. Its end and a stopped way out both go
 * through Rest, which restores full scale and opacity.
 */
#include "ui/transitions/scale_screen_transition.h"

#include "engine/tweens/sequence.h"
#include "engine/tweens/tweens.h"

namespace velmora
{
namespace
{
const RegisterComponent<ScaleScreenTransition> ScaleScreenTransitionRegistered;
constexpr float FirstHeight = 0.02f;
}

void ScaleScreenTransition::Describe(Fields<ScaleScreenTransition>& fields)
{
    fields.Of<FadingScreenTransition>();
    fields("xYSplit", &ScaleScreenTransition::_xYSplit);
}

void ScaleScreenTransition::Animate(SceneObject& target, std::function<void()> callWhenFinished)
{
    Fade(target);
    Tweens::Kill(target);
    // The screen rests before anybody hears of it: they may show it again at once.
    auto finish = [this, &target, callWhenFinished = std::move(callWhenFinished)]
    {
        Rest(target);
        callWhenFinished();
    };
    if (_isOutAnimation)
    {
        Scale(target, 0, _duration).Ease(_ease).RealTime().OnComplete(finish);
        return;
    }
    // The height starts at 0.02 and not at 0, so that a thin line is seen while the width grows.
    target.SetLocalScale({0, FirstHeight});
    // With the defaults the width takes 0.5 * 0.25 = 0.125 seconds and then the height 0.5 - 0.25
    // = 0.25. A split greater than the duration gives the height 0 seconds, not a negative time.
    Sequence(target)
        .Append(ScaleX(target, 1, _duration * _xYSplit).Ease(_ease))
        .Append(ScaleY(target, 1, std::max(0.0f, _duration - _xYSplit)).Ease(_ease))
        .RealTime()
        .OnComplete(finish);
}

void ScaleScreenTransition::Stop(SceneObject& target)
{
    Tweens::Kill(target);
    // It may be shown again without a way in.
    if (_isOutAnimation)
        Rest(target);
}

void ScaleScreenTransition::Rest(SceneObject& target) const
{
    target.SetLocalScale(1);
    EndFade(target);
}
}
