#pragma once

#include "engine/base/ordered_map.h"
#include "engine/events/event.h"
#include "engine/scene/scene_object.h"
#include "engine/tasks/task.h"
#include "grid/grid_item.h"

#include <vector>

namespace engine
{
class Canvas;
}

namespace velmora
{
class IBubbleView;

// What the player sees of the shooter: the bubbles waiting at their places, the front one first.
class IBubbleShooterView
{
public:
    virtual ~IBubbleShooterView() = default;

    Event<> RotateTriggered; // the player asks for the other bubble

    virtual SceneObject& Object() const = 0;
    virtual Canvas& GetCanvas() const = 0;
    virtual const OrderedMap<GridItemId, Ref<IBubbleView>>& BubbleViews() const = 0;
    // Where the panel goes in which the finger aims.
    virtual SceneObject& AimHelperContainer() const = 0;
    virtual const std::vector<Ref<SceneObject>>& BubbleLocationTransforms() const = 0;
    SceneObject& FrontBubbleTransform() const { return *BubbleLocationTransforms().front(); }

    virtual void SetActive(bool active) = 0;
    // A new bubble appears at a place. It is hidden when there is none for it.
    virtual Task<> SetBubbleAsync(IBubbleView& bubbleView, int index, CancellationToken token) = 0;
    // A bubble that is held already moves to another place, or is hidden.
    virtual Task<> ChangeIndexAsync(SceneObject& bubble, int index, CancellationToken token) = 0;
    virtual void Destroy(GridItemId id) = 0;
    virtual IBubbleView& Get(GridItemId id) const = 0;
    // Hands the bubble over: it is no longer the shooter's.
    virtual IBubbleView& Take(GridItemId id) = 0;
    virtual Task<> HideAsync() = 0;
};
}
