/*
 * Gives the items of an action a step that only waits. Each is marked as started, waits for the
 * dependent executions on it and is marked as completed, and the action ends when that has
 * happened for all its items.
 */
#include "actions/executors/projectile_movement_bubble_action_executor.h"

#include "actions/bubble_actions_execution_context.h"
#include "engine/tasks/waits.h"

namespace velmora
{
Task<> ProjectileMovementBubbleActionExecutor::ExecuteAsync(std::shared_ptr<BubblesActionVo> action,
                                                            ExecutionContext context)
{
    std::vector<AnyTask> items;
    for (GridItemId id : action->GridItemIds)
        items.push_back(PlayAsync(id, context));
    co_await WhenEveryOne(std::move(items));
}

Task<> ProjectileMovementBubbleActionExecutor::PlayAsync(GridItemId id, ExecutionContext context)
{
    context->AddStartedExecutionGridItem(id, *this);
    co_await WaitDependentGridItemExecutionsCompleted(*this, context, id);
    context->AddCompletedGridItem(id, *this);
}
}
