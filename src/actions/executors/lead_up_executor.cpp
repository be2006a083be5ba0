/*
 * Gathers the items of all Fall actions in the context into one set and passes it to the
 * controller; the action it was called with isn't used.
 */
#include "actions/executors/lead_up_executor.h"

#include "actions/bubble_actions_execution_context.h"

namespace velmora
{
Task<> LeadUpExecutor::ExecuteAsync(std::shared_ptr<BubblesActionVo>, ExecutionContext context)
{
    GridItemIdSet falling;
    for (auto& action : context->Actions)
        if (action->ActionType == BubbleActionType::Fall)
            for (GridItemId id : action->GridItemIds)
                falling.Add(id);
    return _leadUpController.ExecuteAsync(falling);
}
}
