/*
 * Moves a screen between anchored position zero and a point one screen size away, with the shared
 * fade beside it. Animate remembers where the screen stood, and Rest puts it back there, whether
 * the motion ended by itself or through Stop. The remembered place is set only from the start of a
 * motion until that rest.
 */
#include "ui/transitions/slide_screen_transition.h"

#include "engine/tweens/tweens.h"

namespace velmora
{
namespace
{
const RegisterComponent<SlideScreenTransition> SlideScreenTransitionRegistered;
}

void SlideScreenTransition::Describe(Fields<SlideScreenTransition>& fields)
{
    fields.Of<FadingScreenTransition>();
    fields("origin", &SlideScreenTransition::_origin);
}

Vec2 SlideScreenTransition::Outside(const SceneObject& target) const
{
    // The distance is the screen's own size: one of 300 by 200 with origin Top starts at {0, 200}.
    // An origin of None gives zero, so the screen stays where it is.
    auto [width, height] = target.Size();
    switch (_origin)
    {
    case Position::Left:
        return {-width, 0};
    case Position::Right:
        return {width, 0};
    case Position::Top:
        return {0, height};
    case Position::Bottom:
        return {0, -height};
    default:
        return {};
    }
}

void SlideScreenTransition::Animate(SceneObject& target, std::function<void()> callWhenFinished)
{
    // A motion that is cut short by another one doesn't know where the screen belongs.
    if (!_restingPlace)
        _restingPlace = target.AnchoredPosition();
    Vec2 outside = Outside(target);
    target.SetAnchoredPosition(_isOutAnimation ? Vec2() : outside);
    Tweens::Kill(target);
    Fade(target);
    Move(target, _isOutAnimation ? outside : Vec2(), _duration, Space::Anchored)
        .Ease(_ease)
        .Snapped()
        .RealTime()
        .OnComplete(
            [this, &target, callWhenFinished = std::move(callWhenFinished)]
            {
                // The screen rests before anybody hears of it: they may show it again at once.
                Rest(target);
                callWhenFinished();
            });
}

void SlideScreenTransition::Stop(SceneObject& target)
{
    // The motion has to end first, or it would carry the screen away from its restored place.
    Tweens::Kill(target);
    Rest(target);
}

void SlideScreenTransition::Rest(SceneObject& target)
{
    // Taking the place out lets the next Animate read the position afresh, and a second Rest in a
    // row moves nothing.
    if (_restingPlace)
        target.SetAnchoredPosition(*std::exchange(_restingPlace, {}));
    EndFade(target);
}
}
