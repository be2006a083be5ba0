#pragma once

#include "engine/scene/component.h"

#include <functional>

namespace engine
{
// How a screen comes or goes. A screen's template carries one for each way, if it is to move at all.
class ScreenTransition : public Component
{
public:
    // Calls back once, when the motion has come to its end. One that is stopped may stay silent.
    virtual void Animate(SceneObject& target, std::function<void()> callWhenFinished) = 0;
    virtual void Stop(SceneObject& target) = 0;
};
}
