#pragma once

#include "ui/transitions/fading_screen_transition.h"

namespace velmora
{
// A screen opens like a flower, first in width and then in height, and shrinks when it goes.
class ScaleScreenTransition : public FadingScreenTransition
{
public:
    static void Describe(Fields<ScaleScreenTransition>& fields);

    void Animate(SceneObject& target, std::function<void()> callWhenFinished) override;
    void Stop(SceneObject& target) override;

private:
    void Rest(SceneObject& target) const;

    float _xYSplit = 0.25f; // the part of the duration that the width takes; the height has so many seconds less
};
}
