#include "actions/bubble_actions_executor.h"

#include "engine/tasks/time.h"
#include "engine/tasks/waits.h"
#include "engine/time/time_span.h"

#include <algorithm>
#include <stdexcept>

namespace velmora
{
namespace
{
// All that set it off is done, and so are the steps before its own.
bool CanStart(const BubblesActionVo& action, const BubbleActionsExecutionContext& context)
{
    return std::ranges::all_of(action.TriggeredGridItemIds,
                               [&](GridItemId id) { return context.IsGridItemExecutionCompleted(id); }) &&
           std::ranges::none_of(context.Actions, [&](auto& other)
                                { return other->Order() < action.Order() && !context.IsActionCompleted(*other); });
}
}

Task<> BubbleActionsExecutor::ExecuteAsync(ActionList actions, CancellationToken token, CancellationToken asyncToken)
{
    auto context = std::make_shared<BubbleActionsExecutionContext>(std::move(actions), token, asyncToken);
    Tell("A shot's actions begin", ExecutionStarting, *context);
    context->Progressed.Add(this, &BubbleActionsExecutor::ExecuteTriggeredActions);
    if (!context->Actions.empty())
        Forget(ExecuteBubblesModelAction(context->Actions.front(), context));
    co_await WaitUntil([=, this] { return IsSyncExecutionCompleted(context); }, token);
    Tell("A shot's actions are over", SyncExecutionCompleted, *context);
    Forget(WaitAsyncExecutionCompleted(context));
}

bool BubbleActionsExecutor::IsSyncExecutionCompleted(const ExecutionContext& context)
{
    auto isStarted = [&](auto& action) { return context->IsActionStarted(*action); };
    auto isCompleted = [&](auto& action) { return context->IsActionCompleted(*action); };
    auto& actions = context->Actions;
    if (std::ranges::all_of(actions, isCompleted))
        return true;
    if (Time::Now - context->LastProgress() > StuckDurationSec)
    {
        _logger.Error("Actions are stuck, waiting=\"{}\"",
                      (*std::ranges::find_if_not(actions, isCompleted))->ToString());
        context->GiveUpRunningActions();
        return false;
    }
    // When nothing is under way, what still waits does so for something that failed. It is played all the same.
    if (std::ranges::all_of(actions, [&](auto& action) { return !isStarted(action) || isCompleted(action); }))
        Forget(ExecuteBubblesModelAction(*std::ranges::find_if_not(actions, isStarted), context));
    return false;
}

void BubbleActionsExecutor::ExecuteTriggeredActions(BubbleActionsExecutionContext& context)
{
    for (auto& action : context.Actions)
        if (!context.CancellationToken().IsCancelled() && !context.IsActionStarted(*action) &&
            CanStart(*action, context))
            Forget(ExecuteBubblesModelAction(action, context.shared_from_this()));
}

Task<> BubbleActionsExecutor::ExecuteBubblesModelAction(std::shared_ptr<BubblesActionVo> action,
                                                        ExecutionContext context)
{
    Tell("An action begins", ActionExecutionStarting, *action);
    context->AddStartedAction(*action);
    auto task = CancelledTask(); // one that can't start is over
    try
    {
        task = FindExecutor(action->ActionType).ExecuteAsync(action, context);
    }
    catch (...)
    {
        _logger.Error("ExecuteTriggeredActions failed, action=\"{}\",error=\"{}\"", action->ToString(),
                      Describe(std::current_exception()));
    }
    context->AddTask(task, *action);
    try
    {
        co_await task;
    }
    catch (...) // the tracker reports it
    {
        context->ReleaseGridItems(*action);
    }
    Tell("An action is over", ActionExecutionCompleted, *action);
    ExecuteTriggeredActions(*context);
}

IBubbleActionExecutor& BubbleActionsExecutor::FindExecutor(BubbleActionType type) const
{
    auto executor = std::ranges::find(_bubbleActionExecutors, type, &IBubbleActionExecutor::ActionType);
    if (executor == _bubbleActionExecutors.end())
        throw std::runtime_error("Nobody plays this type of action");
    return **executor;
}

Task<> BubbleActionsExecutor::WaitAsyncExecutionCompleted(ExecutionContext context)
{
    const auto Timeout = TimeSpan::FromSeconds(5);
    CancellationSource waiting{_lifeTimeCancellationToken};
    auto ended = WaitUntil([=] { return std::ranges::all_of(context->Tasks(), &Task<>::IsDone); }, waiting.Token());
    bool isInTime = co_await EndsWithin(ended, Timeout.TotalSeconds());
    waiting.Cancel();
    if (context->CancellationToken().IsCancelled() || context->AsyncExecutionCancellationToken.IsCancelled())
        co_return;
    if (isInTime)
        Tell("A shot's last effects are over", AsyncExecutionCompleted, *context);
    else
        _logger.Error("WaitAsyncExecutionCompleted ended by time out, timeout=\"{}\"", Timeout.ToText());
}
}
