#pragma once

#include "engine/events/event.h"
#include "grid/grid_item.h"

namespace engine
{
class SceneObject;
}

namespace velmora
{
// One grid item on screen: a bubble that hangs on the grid, pops, falls, or turns into something else.
class IBubbleView
{
public:
    virtual ~IBubbleView() = default;

    Event<IBubbleView&> Popping;                           // not for those that are forced off the grid
    Event<IBubbleView&, bool> Popped;                      // true: forced, as when it falls
    Event<GridItemType, GridItemType> GridItemTypeChanged; // the type before, the type now
    Event<IBubbleView&> OnCollider2DEntered;               // it has fallen to the bottom of the screen
    Event<IBubbleView&> Destroying;

    virtual GridItemId Id() const = 0;
    virtual GridItemType Type() const = 0;
    virtual SceneObject& Object() const = 0;

    // Takes it off the grid. With `destroy` it leaves the screen too; otherwise whoever animates it sees to that.
    virtual void Pop(bool destroy, bool isForced) = 0;
    // From now on it becomes whatever the other view becomes.
    virtual void SetContainer(IBubbleView& root) = 0;
    virtual void ChangeGridItemType(GridItemType type) = 0;
};
}
