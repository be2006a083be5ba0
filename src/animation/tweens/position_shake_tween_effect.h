#pragma once

#include "animation/tweens/base_tween_effect.h"

namespace velmora
{
// Shakes an object to and fro around its place, each time as far as the slope tells, give or take a little.
class PositionShakeTweenEffect final : public BaseTweenEffect
{
public:
    static void Describe(Fields<PositionShakeTweenEffect>& fields);

    const Ref<SceneObject>& Target() const { return _target; }

protected:
    void Awake() override;
    Tween Create() override;

private:
    Ref<SceneObject> _target;
    bool _isUniform = false; // as far upwards as sideways
    Vec2 _amplitudeAxis;
    int _frequency = 1; // how often it moves, and once more to come to rest
    Curve _slope;       // how much of the amplitude, over the time from 0 to 1
};
}
