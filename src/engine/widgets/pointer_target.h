#pragma once

#include "engine/base/math.h"

namespace engine
{
class SceneObject;

// What a component implements to be found under the finger: widgets, and things of the scene such as bubbles.
class IPointerTarget
{
public:
    virtual ~IPointerTarget() = default;
    virtual bool Covers(Vec2 world) const = 0;
};

// Decides for its object and all below it whether they can be touched there at all.
class IPointerGate
{
public:
    virtual ~IPointerGate() = default;
    virtual bool LetsTouch(Vec2 world) const = 0;
};

// Whether the point lies in the object's rectangle.
bool IsInRect(const SceneObject& object, Vec2 world);
}
