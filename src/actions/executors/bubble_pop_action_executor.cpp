#include "actions/executors/bubble_pop_action_executor.h"

#include "actions/bubble_actions_execution_context.h"
#include "engine/base/type_name.h"
#include "engine/tasks/waits.h"

#include <fmt/format.h>

#include <stdexcept>

namespace velmora
{
BubblePopActionExecutor::BubblePopActionExecutor(const BubbleViewsRepository& views,
                                                 All<IGridItemPopExecutor> gridItemPopExecutors,
                                                 IDefaultGridItemPopExecutor& defaultGridItemPopExecutor)
    : _bubbleViewsRepository(views)
    , _gridItemPopExecutors(std::move(gridItemPopExecutors))
    , _defaultGridItemPopExecutor(defaultGridItemPopExecutor)
{
    std::erase(_gridItemPopExecutors, &_defaultGridItemPopExecutor);
}

Task<> BubblePopActionExecutor::ExecuteAsync(std::shared_ptr<BubblesActionVo> action, ExecutionContext context)
{
    bool isSilent = dynamic_cast<const PopBubbleActionVo&>(*action).DestroySilently;
    return PopAll(action->GridItemIds, context,
                  isSilent ? &BubblePopActionExecutor::PopSilentlyAsync : &BubblePopActionExecutor::PopAsync);
}

Task<> BubblePopActionExecutor::ExecuteAsync(GridItemIdList ids, ExecutionContext context)
{
    return PopAll(ids, context, &BubblePopActionExecutor::PopAsync);
}

// An item that stands in two actions pops once.
Task<> BubblePopActionExecutor::PopAll(const GridItemIdList& ids, const ExecutionContext& context, Pop pop)
{
    std::vector<AnyTask> pops;
    for (auto id : ids)
        if (!context->IsGridItemExecutionStarted(id, *this))
            pops.push_back((this->*pop)(id, context));
    return WhenEveryOne(std::move(pops));
}

// Ends when nobody has to wait for the item any more. What it shows may go on.
Task<> BubblePopActionExecutor::PopAsync(GridItemId id, ExecutionContext context)
{
    CompletionSource<> syncPart;
    auto pop = PlayAsync(id, context,
                         [=, this]
                         {
                             syncPart.SetResult();
                             context->AddSyncPartOfGridItemCompleted(id, *this);
                         });
    co_await WhenAny(pop, syncPart.Task());
}

Task<> BubblePopActionExecutor::PlayAsync(GridItemId id, ExecutionContext context,
                                          std::function<void()> syncPartOfGridItemCompleted)
{
    context->AddStartedExecutionGridItem(id, *this);
    co_await WaitDependentGridItemExecutionsCompleted(*this, context, id);
    std::exception_ptr error;
    try
    {
        if (auto* view = _bubbleViewsRepository.Get(id))
            co_await FindGridItemPopExecutor(view->Type()).ExecuteAsync(id, context, syncPartOfGridItemCompleted);
    }
    catch (...)
    {
        error = std::current_exception();
    }
    // Whatever was to be seen: others already count on it being gone.
    bool isLevelOver = context->CancellationToken().IsCancelled();
    if (auto* view = error && !isLevelOver ? _bubbleViewsRepository.Get(id) : nullptr)
        view->Pop(true, false);
    context->AddCompletedGridItem(id, *this);
    if (error)
        std::rethrow_exception(error);
}

Task<> BubblePopActionExecutor::PopSilentlyAsync(GridItemId id, ExecutionContext context)
{
    context->AddStartedExecutionGridItem(id, *this);
    co_await WaitDependentGridItemExecutionsCompleted(*this, context, id);
    if (auto* view = _bubbleViewsRepository.Get(id))
        view->Pop(true, false);
    context->AddCompletedGridItem(id, *this);
}

IGridItemPopExecutor& BubblePopActionExecutor::FindGridItemPopExecutor(GridItemType type) const
{
    IGridItemPopExecutor* found = nullptr;
    for (auto* executor : _gridItemPopExecutors)
    {
        if (!executor->IsSupportedType(type))
            continue;
        if (found)
            throw std::logic_error(fmt::format("Few IGridItemPopExecutor implementation found, gridItemType=\"{}\", "
                                               "current:{} gridItemPopExecutors={}",
                                               EnumName(type), ClassName(typeid(*found)),
                                               ClassName(typeid(*executor))));
        found = executor;
    }
    return found ? *found : _defaultGridItemPopExecutor;
}
}
