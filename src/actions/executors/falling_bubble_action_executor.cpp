/*
 * Sorts the falling items by cell and runs one task per cell. Each task waits for its items in
 * turn, pops their views and hands them to the fall animation together. The animation isn't
 * awaited, so the items count as completed once their fall has begun.
 */
#include "actions/executors/falling_bubble_action_executor.h"

#include "actions/bubble_actions_execution_context.h"
#include "engine/tasks/waits.h"

namespace velmora
{
// What shares a cell falls together, the bottom first.
Task<> FallingBubbleActionExecutor::ExecuteAsync(std::shared_ptr<BubblesActionVo> action, ExecutionContext context)
{
    GridItemIdSet ids(action->GridItemIds);
    // Two items in one cell add it only once, so they end up in the same FallAsync.
    OrderedSet<Vec2Int> cells;
    for (auto id : ids)
        if (auto cell = _bubbleViewsRepository.TryGetCoordinate(id))
            cells.Add(*cell);

    std::vector<AnyTask> falls;
    for (auto cell : cells)
    {
        GridItemIdList together;
        for (auto* view : _bubbleViewsRepository.Get(cell))
            if (ids.Contains(view->Id()))
                together.push_back(view->Id());
        falls.push_back(FallAsync(std::move(together), context));
    }
    co_await WhenEveryOne(std::move(falls));
}

Task<> FallingBubbleActionExecutor::FallAsync(GridItemIdList ids, ExecutionContext context)
{
    std::vector<Ref<IBubbleView>> views;
    for (auto id : ids)
    {
        context->AddStartedExecutionGridItem(id, *this);
        co_await WaitDependentGridItemExecutionsCompleted(*this, context, id);
        if (auto* view = _bubbleViewsRepository.Get(id))
        {
            // The view is kept before it is popped, because the animation still needs it.
            views.emplace_back(*view);
            view->Pop(false, true);
        }
    }
    _bubbleFallAnimation.PlayMany(std::move(views), context->CancellationToken());
    for (auto id : ids)
        context->AddCompletedGridItem(id, *this);
}
}
