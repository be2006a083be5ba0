#include "foundation/input/platform_input.h"

#include "engine/tasks/time.h"

namespace velmora
{
namespace
{
// How much a step of the wheel pinches.
constexpr float MouseScrollSpeed = 2;
}

void SingleTouchInput::Begin(Vec2 position)
{
    _touch0StartPosition = _touchPosition = position;
    _touch0StartTime = Time::Now;
    _isTouching = _isHold = true;
    Tell("Touching", StartTouch, position, 0);
}

void SingleTouchInput::MoveTo(Vec2 position, Vec2 delta)
{
    _touchPosition = position;
    if (!_isTouching || delta.SquaredLength() < _inputConfig.SqrHoldThreshold())
        return;
    Tell("Touching", Swiped, delta);
    if (std::exchange(_isMovePerformed, true))
        return;
    _isHold = false;
    Tell("Touching", HoldInterrupted);
}

void SingleTouchInput::End(Vec2 position)
{
    if (_isTouching && Time::Now - _touch0StartTime <= _inputConfig.MaxDurationForTap() &&
        Distance(_touch0StartPosition, position) <= _inputConfig.MaxDistanceForTap())
        Tell("Touching", Tap, position);
    Finish(position);
}

void SingleTouchInput::Finish(Vec2 position)
{
    Tell("Touching", FinishTouch, position);
    _isTouching = _isMovePerformed = _isHold = false;
}

void MobileInput::UpdateInput()
{
    auto& touches = Input::Touches();
    if (touches.size() == 2)
        UpdatePinch(touches[0], touches[1]);
    else if (touches.size() == 1)
        UpdateTouch(touches[0]);
    else if (_isTouching)
        Finish(TouchPosition());
}

void MobileInput::UpdatePinch(const Touch& first, const Touch& second)
{
    if (second.phase == TouchPhase::Began)
        Tell("Touching", StartTouch, second.position, 1);
    if (first.phase == TouchPhase::Ended || second.phase == TouchPhase::Ended)
        return;
    _isTouching = true;
    float before = Distance(first.position - first.delta, second.position - second.delta);
    float now = Distance(first.position, second.position);
    if (before != now)
        Tell("Touching", Pinched, (first.position + second.position) / 2, before, now);
}

void MobileInput::UpdateTouch(const Touch& touch)
{
    if (touch.phase == TouchPhase::Began)
        Begin(touch.position);
    else if (touch.phase == TouchPhase::Moved)
        MoveTo(touch.position, touch.delta);
    else if (touch.phase == TouchPhase::Ended)
        End(touch.position);
}

void StandaloneInput::UpdateInput()
{
    Vec2 mouse = Input::MousePosition();
    if (Input::WentDown(Key::LeftMouse))
        Begin(mouse);
    if (Input::IsHeld(Key::LeftMouse) && _isTouching)
        MoveTo(mouse, mouse - TouchPosition());
    if (Input::WentUp(Key::LeftMouse) && _isTouching)
        End(mouse);
    if (float steps = Input::Wheel().y)
        Tell("Touching", Pinched, mouse, 1, steps > 0 ? MouseScrollSpeed : 1 / MouseScrollSpeed);
}
}
