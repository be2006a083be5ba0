/*
 * Completes an added item on the spot: the completion callback runs before the call returns, and
 * the task handed back is already done, so nothing is animated.
 */
#pragma once

#include "actions/bubble_action_executor.h"
#include "grid/grid_item_types.h"

namespace velmora
{
// Most items are simply there.
class DefaultAddGridItemExecutor : public IAddGridItemExecutor
{
public:
    const GridItemTypeSet& SupportedGridItemTypes() const override { return GridItemTypes::All; }
    Task<> ExecuteAsync(IBubbleView&, ExecutionContext, std::function<void()> gridItemExecutionCompleted,
                        std::function<void()>) override
    {
        gridItemExecutionCompleted();
        return DoneTask();
    }
};
}
