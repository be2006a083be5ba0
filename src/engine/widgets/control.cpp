/*
 * Tracks whether the control is pressed and usable, and shows both. Pointer events set `_pressed`,
 * `Update` moves `_scale` towards its target on a damped spring, and `BeginDraw` applies scale and
 * tint to the object and all below it.
 */
#include "engine/widgets/control.h"

#include "engine/drawing/painter.h"
#include "engine/input/input.h"
#include "engine/tasks/time.h"
#include "engine/widgets/canvas_group.h"
#include "engine/widgets/image.h"
#include "engine/widgets/pointer.h"

namespace engine
{
namespace
{
// The spring that a control stands on.
constexpr float Stiffness = 900;
// Less than 2 * sqrt(900) = 60, where swinging would end, so the control overshoots a little
// before it rests.
constexpr float Damping = 28;
constexpr float LongestStep = 0.02f; // in larger steps it would swing up
}

void Control::Describe(Fields<Control>& fields)
{
    fields("interactable", &Control::_interactable)("pressedScale", &Control::_pressedScale);
    fields("unusableTint", &Control::_unusableTint)("unusableSprite", &Control::_unusableSprite);
}

bool Control::IsUsable() const
{
    if (!_interactable || !IsWorking())
        return false;
    // Starts at the object itself, so a group beside the control counts too.
    for (const SceneObject* at = &Object(); at; at = at->Parent())
        if (auto* group = at->Get<CanvasGroup>(); group && !group->IsInteractable())
            return false;
    return true;
}

void Control::OnPointerDown(const PointerEvent& event)
{
    _pressed = event.button == PointerButton::Left && IsUsable();
}

void Control::OnPointerUp(const PointerEvent&)
{
    _pressed = false;
}

bool Control::IsTouchedElsewhere() const
{
    for (const Touch& touch : Input::Touches())
        if (touch.phase == TouchPhase::Began)
            return std::ranges::none_of(Pointer::Hits(touch.position),
                                        [this](auto& hit) { return hit.object->IsChildOf(Object()); });
    return false;
}

void Control::ShowUsable()
{
    if (std::exchange(_looksUsable, IsUsable()) == _looksUsable || !_unusableSprite)
        return;
    auto& image = Object().Require<Image>();
    // Taken just before it is replaced, so the image gets back the sprite it had last.
    if (!_looksUsable)
        _usableSprite = image.GetSprite();
    image.SetSprite(_looksUsable ? _usableSprite : _unusableSprite);
}

// Menus move while the game is paused, so this goes by the real time.
void Control::Update()
{
    ShowUsable();
    float target = _pressed ? _pressedScale : 1;
    if (_scale == target && _speed == 0)
        return;
    // A long frame counts as 0.1 seconds at most and is cut up: 0.05 becomes steps of 0.02, 0.02
    // and 0.01.
    for (float left = std::min(Time::RealDelta, 0.1f); left > 0; left -= LongestStep)
    {
        float step = std::min(left, LongestStep);
        _speed += ((target - _scale) * Stiffness - _speed * Damping) * step;
        _scale += _speed * step;
    }
    // Snapping to the target lets the early return above skip a control at rest.
    if (std::abs(_scale - target) < 0.001f && std::abs(_speed) < 0.01f)
        _scale = target, _speed = 0;
}

void Control::OnDisable()
{
    _pressed = false;
    // Otherwise it would come back half sunk when enabled again.
    _scale = 1, _speed = 0;
}

void Control::BeginDraw(Painter& painter)
{
    // This offset keeps the middle in place: at 5 with scale 0.92 it is 0.4, and 5 * 0.92 + 0.4 is
    // 5 again.
    Vec2 middle = Object().ToWorld(Object().LocalRect().Center()) * (1 - _scale);
    painter.BeginLook({_scale, 0, 0, _scale, middle.x, middle.y}, _looksUsable ? Color{} : _unusableTint);
}

void Control::EndDraw(Painter& painter)
{
    painter.EndLook();
}
}
