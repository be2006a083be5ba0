#pragma once

#include "engine/tasks/task.h"
#include "grid/views/bubble_view.h"

namespace velmora
{
// Shows how an item becomes another one: a golem opens, a rocket turns. It stands on the item's own object. Whoever
// plays it gives the item its new type afterwards.
class GridItemTypeChangerView : public Component
{
public:
    virtual Task<> ChangeTypeAsync(GridItemType newGridItemType, CancellationToken token) = 0;

protected:
    velmora::BubbleView& BubbleView() const { return Object().Require<velmora::BubbleView>(); }
};
}
