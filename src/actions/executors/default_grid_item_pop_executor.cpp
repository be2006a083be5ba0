/*
 * Plays the important part of an item's pop effect and then pops its view; the overload with a
 * context just passes on its cancellation token.
 */
#include "actions/executors/default_grid_item_pop_executor.h"

#include "actions/bubble_actions_execution_context.h"
#include "engine/tasks/waits.h"

namespace velmora
{
Task<> DefaultGridItemPopExecutor::ExecuteAsync(GridItemId id, ExecutionContext context, std::function<void()>)
{
    return ExecuteAsync(id, context->CancellationToken());
}

Task<> DefaultGridItemPopExecutor::ExecuteAsync(GridItemId id, CancellationToken token)
{
    auto* view = _bubbleViewsRepository.Get(id);
    // An id without a view is no error: the task simply ends.
    if (!view)
        co_return;
    co_await WaitFor(_popEffectPool.Take(*view).PlayImportantPartAsync(id), token);

    // The bubble may have been destroyed meanwhile.
    if ((view = _bubbleViewsRepository.Get(id)))
        view->Pop(true, false);
}
}
