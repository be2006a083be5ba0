#pragma once

#include "actions/executors/default_add_grid_item_executor.h"
#include "engine/container/container.h"
#include "grid/views/bubble_spawner.h"

#include <limits>

namespace velmora
{
// Puts new items on the grid. Those of one cell come one after the other, from the bottom up.
class AddGridItemActionExecutor : public IBubbleActionExecutor
{
public:
    AddGridItemActionExecutor(All<IAddGridItemExecutor> addGridItemExecutors,
                              DefaultAddGridItemExecutor& defaultAddGridItemExecutor, BubbleSpawner& bubbleSpawner);

    BubbleActionType ActionType() const override { return BubbleActionType::Add; }
    int Order() const override { return std::numeric_limits<int>::max(); }
    Task<> ExecuteAsync(std::shared_ptr<BubblesActionVo> action, ExecutionContext context) override;

private:
    Task<> AddAsync(AddGridItemPayload payload, ExecutionContext context);
    IAddGridItemExecutor& FindAddGridItemExecutor(GridItemType type) const;

    All<IAddGridItemExecutor> _addGridItemExecutors; // without the default one
    DefaultAddGridItemExecutor& _defaultAddGridItemExecutor;
    BubbleSpawner& _bubbleSpawner;
};
}
