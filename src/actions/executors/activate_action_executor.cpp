#include "actions/executors/activate_action_executor.h"

#include "actions/bubble_actions_execution_context.h"
#include "engine/events/tell.h"
#include "engine/tasks/waits.h"
#include "grid/views/i_bubble_can_be_activated.h"

#include <stdexcept>

namespace velmora
{
Task<> ActivateActionExecutor::ExecuteAsync(std::shared_ptr<BubblesActionVo> action, ExecutionContext context)
{
    std::vector<AnyTask> items;
    for (GridItemId id : action->GridItemIds)
        items.push_back(PlayAsync(id, context));
    co_await WhenEveryOne(std::move(items));
}

Task<> ActivateActionExecutor::PlayAsync(GridItemId id, ExecutionContext context)
{
    context->AddStartedExecutionGridItem(id, *this);
    co_await WaitDependentGridItemExecutionsCompleted(*this, context, id);
    co_await ActivateAsync(id, context);
    context->AddCompletedGridItem(id, *this);
}

Task<> ActivateActionExecutor::ActivateAsync(GridItemId id, ExecutionContext context)
{
    auto* view = _bubbleViewsRepository.Get(id);
    if (!view)
        co_return;
    GridItemIdList dependent;
    for (auto& action : GetActionsTriggeredBy(*context, id))
        for (GridItemId item : action->GridItemIds)
            if (_bubbleViewsRepository.Get(item))
                dependent.push_back(item);
    auto lock = context->LockGridItemExecution(dependent, "ActivateActionExecutor");

    Tell("An item acts", ActivatingGridItemType, view->Type());
    auto* activated = view->Object().GetInChildren<IBubbleCanBeActivated>(true);
    if (!activated)
        throw std::runtime_error("\"" + view->Object().Path() + "\" can't be activated");
    co_await activated->ActivateAsync(context->CancellationToken(), context->AsyncExecutionCancellationToken);
}
}
