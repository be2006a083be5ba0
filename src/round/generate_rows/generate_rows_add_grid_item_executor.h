#pragma once

#include "actions/bubble_action_executor.h"
#include "engine/scene/scene_object.h"
#include "engine/tweens/tweens.h"
#include "grid/grid_item_types.h"
#include "grid/views/i_bubble_view.h"

namespace velmora
{
// The bubbles of a new row grow into their places. Nobody waits for that. Ice and poison, which spread by themselves,
// come in their own way.
class GenerateRowsAddGridItemExecutor : public IAddGridItemExecutor
{
public:
    const GridItemTypeSet& SupportedGridItemTypes() const override
    {
        static const GridItemTypeSet Types = []
        {
            GridItemTypeSet types;
            for (auto type : GridItemTypes::All)
                if (!GridItemTypes::IceBlockers.Contains(type) && type != GridItemType::Poisoned)
                    types.Add(type);
            return types;
        }();
        return Types;
    }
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
