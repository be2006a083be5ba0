#pragma once

#include "actions/bubble_actions_execution_context.h"
#include "engine/container/container.h"
#include "foundation/logging/dravo_logger.h"

namespace velmora
{
// Shows the player what a shot does.
class IBubbleActionsExecutor
{
public:
    virtual ~IBubbleActionsExecutor() = default;

    Event<BubbleActionsExecutionContext&> ExecutionStarting;
    Event<BubbleActionsExecutionContext&> SyncExecutionCompleted;
    Event<BubbleActionsExecutionContext&> AsyncExecutionCompleted;
    Event<const BubblesActionVo&> ActionExecutionStarting;
    Event<const BubblesActionVo&> ActionExecutionCompleted; // played to its very end, or failed

    // Ends when the player may go on; what he needn't wait for plays on until the second token is cancelled.
    virtual Task<> ExecuteAsync(ActionList actions, CancellationToken token, CancellationToken asyncToken) = 0;
};

// Plays actions one after the other or at the same time: one starts when the items that set it off have had their
// part, and when all that belongs to earlier steps is over. Whatever fails, the run ends and the player can go on.
class BubbleActionsExecutor : public IBubbleActionsExecutor
{
public:
    // When nothing happens for so long, what plays is given up.
    static constexpr double StuckDurationSec = 12;

    BubbleActionsExecutor(All<IBubbleActionExecutor> executors, CancellationToken lifeTimeToken)
        : _bubbleActionExecutors(std::move(executors))
        , _lifeTimeCancellationToken(std::move(lifeTimeToken))
    {
    }

    Task<> ExecuteAsync(ActionList actions, CancellationToken token, CancellationToken asyncToken) override;

private:
    bool IsSyncExecutionCompleted(const ExecutionContext& context);
    void ExecuteTriggeredActions(BubbleActionsExecutionContext& context);
    Task<> ExecuteBubblesModelAction(std::shared_ptr<BubblesActionVo> action, ExecutionContext context);
    IBubbleActionExecutor& FindExecutor(BubbleActionType type) const;
    Task<> WaitAsyncExecutionCompleted(ExecutionContext context);

    All<IBubbleActionExecutor> _bubbleActionExecutors;
    CancellationToken _lifeTimeCancellationToken;
    DravoLoggerOf<BubbleActionsExecutor> _logger;
};
}
