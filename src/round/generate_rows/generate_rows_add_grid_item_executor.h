#pragma once

#include "actions/bubble_action_executor.h"
#include "engine/tweens/tweens.h"
#include "grid/grid_item_types.h"
#include "grid/views/i_bubble_view.h"

namespace velmora
{
// The bubbles of a new row grow into their places. Nobody waits for that.
class GenerateRowsAddGridItemExecutor : public IAddGridItemExecutor
{
public:
    const GridItemTypeSet& SupportedGridItemTypes() const override { return GridItemTypes::All; }
    Task<> ExecuteAsync(IBubbleView& view, ExecutionContext, std::function<void()> gridItemExecutionCompleted,
                        std::function<void()>) override
    {
        gridItemExecutionCompleted();
        auto& object = view.Object();
        Vec2 scale = object.LocalScale();
        object.SetLocalScale(0);
        Scale(object, scale, 0.3f);
        return DoneTask();
    }
};
}
