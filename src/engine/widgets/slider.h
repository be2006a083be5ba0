#pragma once

#include "engine/widgets/control.h"

namespace engine
{
// A value between two ends: a progress bar, or a knob to pull when it has a handle.
class Slider : public Control, public IDragHandler
{
public:
    static void Describe(Fields<Slider>& fields);
    Slider()
        : Control(1)
    {
    }

    Event<float> ValueChanged;

    float Value() const { return _value; }
    // Is kept between the ends.
    void SetValue(float value);
    float Min() const { return _min; }
    float Max() const { return _max; }
    void SetRange(float min, float max);
    // The value from 0 to 1.
    float Part() const { return _max == _min ? 0 : (_value - _min) / (_max - _min); }

    // A progress bar has nothing to pull at: the list that it lies in has.
    bool TakesDrag(Vec2 way) const override { return _handle && std::abs(way.x) >= std::abs(way.y); }
    void OnPointerDown(const PointerEvent& event) override;
    void OnDragged(const PointerEvent& event) override { Follow(event); }

protected:
    void Awake() override { SetRange(_min, _max); }

private:
    void Show();
    void Follow(const PointerEvent& event);

    float _min = 0;
    float _max = 1;
    float _value = 0;
    bool _wholeNumbers = false;
    Ref<SceneObject> _fill;   // its right anchor is set to the value
    Ref<SceneObject> _handle; // both of its anchors are
};
}
