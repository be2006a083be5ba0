#pragma once

#include "engine/base/disposable.h"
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
// How an item moves to another cell: a component of the item, or of an object below it.
class IRelocateAnimation
{
public:
    virtual ~IRelocateAnimation() = default;
    // In the space of the target's parent. It counts as cancelled when the item is destroyed.
    virtual Task<> RelocateAsync(Ref<SceneObject> target, Vec2 localPosition) = 0;
};

// A part of an item that shows that its cell is moved: a box spreads its wings.
class IFlyingPart
{
public:
    virtual ~IFlyingPart() = default;
    virtual void StartFly() = 0;
    virtual void CompleteFly() {}
};

// The usual move.
Task<> RelocateAsync(Ref<SceneObject> target, Vec2 localPosition);

// Until the handle is disposed, the item is drawn over the grid, and no shot meets it.
Disposable LiftOffGrid(SceneObject& item);
}
