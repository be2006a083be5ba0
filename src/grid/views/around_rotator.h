#pragma once

#include "engine/base/math.h"
#include "engine/scene/ref.h"
#include "engine/tasks/task.h"
#include "game.h"

namespace engine
{
class SceneObject;
}

namespace velmora
{
// Moves an object around a point until it is at its target, as the shooter's bubbles do when they change places.
class AroundRotator
{
public:
    // Counter-clockwise; only a clockwise turn of a degree at most stays one. Cancelling puts the object on the target.
    Task<> RotateAsync(Ref<SceneObject> object, Vec2 target, Vec2 centerPoint, float duration,
                       CancellationToken token) const;
};
}
