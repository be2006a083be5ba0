/*
 * Pushes the bubbles around each triggered item. The items are marked as completed and the
 * synchronous part of the action is reported before the wobbles are awaited, so the task itself
 * lasts longer than what it reports.
 */
#include "actions/executors/trigger_bubble_action_executor.h"

#include "actions/bubble_actions_execution_context.h"
#include "engine/tasks/waits.h"
#include "grid/bubble_grid_utils.h"

namespace velmora
{
Task<> TriggerBubbleActionExecutor::ExecuteAsync(std::shared_ptr<BubblesActionVo> action, ExecutionContext context)
{
    std::vector<AnyTask> wobbles;
    for (auto id : action->GridItemIds)
    {
        auto coordinate = _bubbleViewsRepository.TryGetCoordinate(id);
        context->AddStartedExecutionGridItem(id, *this);
        // Completed right after it was started, without waiting for dependent executions. An item
        // that has no coordinate is marked too, but pushes nothing.
        context->AddCompletedGridItem(id, *this);
        if (coordinate)
            PushNeighbors(*coordinate, context->AsyncExecutionCancellationToken, wobbles);
    }
    context->AddSyncPartOfActionCompleted(*action);
    co_await WhenEveryOne(std::move(wobbles));
}

void TriggerBubbleActionExecutor::PushNeighbors(Vec2Int center, CancellationToken token,
                                                std::vector<AnyTask>& wobbles) const
{
    Vec2 hit = _bubbleDynamicUtils.LocalPositionFromGridCoordinates(center);
    // Everything that shares a cell is pushed from that cell's position, and empty cells add no
    // wobble.
    for (auto cell : BubbleGridUtils::GridCoordinatesInRadius(center, _config.Impact.EffectSize))
        for (auto* view : _bubbleViewsRepository.Get(cell))
            wobbles.push_back(
                _bubbleImpactHelper.AnimateAsync(_bubbleDynamicUtils.LocalPositionFromGridCoordinates(cell), hit,
                                                 view->Object(), _config.Impact, token));
}
}
