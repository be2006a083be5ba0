/*
 * Follows runs of actions for the log without steering them. Initialize hooks it to the executor's
 * events, and until then it hears nothing. When a run starts, it listens to the items of that
 * run's context; at a completion it lets go of them and logs the failed tasks. Separately, a
 * starting action gets a timer that its completion cancels, so that slow ones are reported.
 */
#include "actions/bubble_actions_execution_tracker.h"

#include "engine/tasks/waits.h"

namespace velmora
{
void BubbleActionsExecutionTracker::Initialize()
{
    _bubbleActionsExecutor.ExecutionStarting.Add(this, &BubbleActionsExecutionTracker::OnExecutionStarting);
    _bubbleActionsExecutor.SyncExecutionCompleted.Add(this, &BubbleActionsExecutionTracker::OnExecutionCompleted);
    _bubbleActionsExecutor.AsyncExecutionCompleted.Add(this, &BubbleActionsExecutionTracker::OnExecutionCompleted);
    _bubbleActionsExecutor.ActionExecutionStarting.Add(this, &BubbleActionsExecutionTracker::OnActionExecutionStarting);
    _bubbleActionsExecutor.ActionExecutionCompleted.Add(this,
                                                        &BubbleActionsExecutionTracker::OnActionExecutionCompleted);
}

void BubbleActionsExecutionTracker::OnExecutionStarting(BubbleActionsExecutionContext& context)
{
    // The handler keeps a view, not a copy of the text, so the text must outlive the handler, as
    // the literals below do.
    auto trace = [this](std::string_view moment)
    {
        return [this, moment](GridItemId id, auto&, auto&)
        {
            if (DravoLogger::IsLevelEnabled(DravoLogger::LogLevel::Debug))
                _logger.Debug("{}, gridItemId=\"{}\"", moment, ToString(id));
        };
    };
    context.GridItemExecutionStarting.Add(this, trace("OnGridItemExecutionStarting"));
    context.GridItemExecutionCompleted.Add(this, trace("OnGridItemExecutionCompleted"));
    context.SyncPartOfGridItemCompleted.Add(this, trace("OnSyncPartOfGridItemCompleted"));
}

void BubbleActionsExecutionTracker::OnExecutionCompleted(BubbleActionsExecutionContext& context)
{
    // Both completion events lead here. The first ends the item trace; the tasks are looked
    // through each time, so that failures in what plays on after the synchronous part are found
    // too.
    context.GridItemExecutionStarting.Remove(this);
    context.GridItemExecutionCompleted.Remove(this);
    context.SyncPartOfGridItemCompleted.Remove(this);

    // Failures share one message: the texts of two failed tasks stand above and below a ---- line.
    std::string errors;
    for (auto& task : context.Tasks())
        if (task.IsFaulted())
            errors += (errors.empty() ? "" : "\n----\n") + task.ErrorMessage();
    if (!errors.empty())
        _logger.Error("Actions failed, actions=[{}]", errors);
}

void BubbleActionsExecutionTracker::OnActionExecutionStarting(const BubblesActionVo& action)
{
    // The description is made now and passed by value, so the waiting coroutine doesn't depend on
    // the action staying alive.
    auto& source = _taskExecutionCts[&action] = CancellationSource{_lifetimeCancellationToken};
    Forget(ReportLongActionAsync(action.ToString(), source.Token()));
}

void BubbleActionsExecutionTracker::OnActionExecutionCompleted(const BubblesActionVo& action)
{
    // The entry leaves the map before the cancelling, so code that runs in response finds it gone.
    // For an action without an entry the handle is empty and nothing happens.
    if (auto source = _taskExecutionCts.extract(&action))
        source.mapped().Cancel();
}

Task<> BubbleActionsExecutionTracker::ReportLongActionAsync(std::string action, CancellationToken token)
{
    // When the action completes in time, this wait is cancelled and the report below isn't
    // reached.
    co_await Delay(ActionExecutionUsualDurationSec, token);
    _logger.Error("Action executes longer than usual, action={}, ActionExecutionUsualDurationSec={}", action,
                  ActionExecutionUsualDurationSec);
}
}
