/*
 * Shakes an object with one tween through points on alternating sides of its place. Create() takes
 * their distances from the slope and adds a random deviation to all but the last.
 */
#include "animation/tweens/position_shake_tween_effect.h"

#include "foundation/random/visual_random.h"

namespace velmora
{
namespace
{
const RegisterComponent<PositionShakeTweenEffect> PositionShakeTweenEffectRegistered;
constexpr float Jitter = 0.1f;
}

void PositionShakeTweenEffect::Describe(Fields<PositionShakeTweenEffect>& fields)
{
    fields.Of<BaseTweenEffect>()("target", &PositionShakeTweenEffect::_target);
    fields("isUniform", &PositionShakeTweenEffect::_isUniform)("slope", &PositionShakeTweenEffect::_slope);
    fields("amplitudeAxis", &PositionShakeTweenEffect::_amplitudeAxis);
    fields("frequency", &PositionShakeTweenEffect::_frequency);
}

void PositionShakeTweenEffect::Awake()
{
    if (!_target)
        Report(Severity::Error, "Invalid target on Tween Effect");
    Effect::Awake();
}

Tween PositionShakeTweenEffect::Create()
{
    // BaseTweenEffect::PlayAsync() throws when it gets a tween that does not run.
    if (DurationSeconds() == 0)
        return {};
    Vec2 amplitude = _isUniform ? Vec2{_amplitudeAxis.x, _amplitudeAxis.x} : _amplitudeAxis;
    std::vector<Vec2> points;
    // With a frequency of 4 there are 5 points: the slope is read at 0, 0.25, 0.5, 0.75 and 1, and
    // the signs go minus, plus, minus, plus, minus.
    for (int i = 0; i <= _frequency; i++)
    {
        float factor = _slope.At(static_cast<float>(i) / _frequency);
        // The last point gets no deviation, so a slope that ends at 0 brings the object exactly to
        // rest.
        if (i < _frequency)
            factor = VisualRandom(factor - Jitter, factor + Jitter);
        points.push_back(amplitude * (i % 2 == 0 ? -factor : factor));
    }
    return MoveThrough(*_target, std::move(points), DurationSeconds() / _frequency);
}
}
