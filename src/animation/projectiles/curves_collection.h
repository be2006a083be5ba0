#pragma once

#include "animation/tweens/tween_path_effect.h"

namespace velmora
{
// Drawn ways for things that fly: each flight takes another one.
class CurvesCollection : public Component
{
public:
    struct Curve
    {
        std::vector<Vec2> Wps;
        Ref<TweenPathComponent> Path;
    };
    static void Describe(Fields<CurvesCollection>& fields);
    // Any of them, however far the flight goes.
    Curve GetCurveWpsByMagnitude(float magnitude) const;

private:
    std::vector<Ref<TweenPathComponent>> _paths;
};
}
