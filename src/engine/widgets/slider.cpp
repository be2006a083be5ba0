/*
 * Turns a touch on the track into a value between two ends and shows it through the anchors of the
 * fill and the handle. Presses and drags go through Follow to SetValue, which redraws and tells
 * listeners only when the limited value differs from the old one.
 */
#include "engine/widgets/slider.h"

namespace engine
{
namespace
{
const RegisterComponent<Slider> SliderRegistered;

void Anchor(const Ref<SceneObject>& object, std::optional<float> left, float right)
{
    if (!object)
        return;
    auto placement = object->Placement();
    placement.anchorMin.x = left.value_or(placement.anchorMin.x);
    placement.anchorMax.x = right;
    object->SetPlacement(placement);
}
}

void Slider::Describe(Fields<Slider>& fields)
{
    fields.Of<Control>();
    fields("min", &Slider::_min)("max", &Slider::_max)("value", &Slider::_value);
    fields("wholeNumbers", &Slider::_wholeNumbers)("fill", &Slider::_fill)("handle", &Slider::_handle);
}

void Slider::SetRange(float min, float max)
{
    _min = min;
    _max = max;
    SetValue(_value);
    // SetValue returns early when the value still fits, but its part has changed: 5 is half of 0
    // to 10 and a quarter of 0 to 20.
    Show();
}

void Slider::SetValue(float value)
{
    // Rounding comes before limiting, so a fractional end holds: with a max of 2.5, 2.6 becomes 3,
    // then 2.5.
    value = std::max(_min, std::min(_wholeNumbers ? std::round(value) : value, _max));
    if (value == _value)
        return;
    _value = value;
    Show();
    Tell(Object().Path(), ValueChanged, _value);
}

void Slider::Show()
{
    Anchor(_fill, {}, Part());
    Anchor(_handle, Part(), Part());
}

void Slider::OnPointerDown(const PointerEvent& event)
{
    Control::OnPointerDown(event);
    Follow(event);
}

void Slider::Follow(const PointerEvent& event)
{
    if (!_handle || !IsUsable())
        return;
    Rect track = _handle->Parent()->LocalRect();
    float part = (_handle->Parent()->ToLocal(event.world).x - track.x) / std::max(track.width, 1e-3f);
    SetValue(Lerp(_min, _max, part));
}
}
