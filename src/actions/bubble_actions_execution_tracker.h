#pragma once

#include "actions/bubble_actions_executor.h"

#include <unordered_map>

namespace velmora
{
// Whoever watches the actions of a level. A test or a debug scene may put its own in place.
class IBubbleActionsExecutionTracker
{
public:
    virtual ~IBubbleActionsExecutionTracker() = default;
};

// Writes to the log which actions failed and which take suspiciously long. It changes nothing.
class BubbleActionsExecutionTracker : public IBubbleActionsExecutionTracker, public IInitializable
{
public:
    static constexpr int ActionExecutionUsualDurationSec = 10;

    BubbleActionsExecutionTracker(CancellationToken lifetimeToken, IBubbleActionsExecutor& executor)
        : _lifetimeCancellationToken(std::move(lifetimeToken))
        , _bubbleActionsExecutor(executor)
    {
    }
    void Initialize() override;

private:
    void OnExecutionStarting(BubbleActionsExecutionContext& context);
    void OnExecutionCompleted(BubbleActionsExecutionContext& context);
    void OnActionExecutionStarting(const BubblesActionVo& action);
    void OnActionExecutionCompleted(const BubblesActionVo& action);
    Task<> ReportLongActionAsync(std::string action, CancellationToken token);

    CancellationToken _lifetimeCancellationToken;
    IBubbleActionsExecutor& _bubbleActionsExecutor;
    DravoLoggerOf<BubbleActionsExecutionTracker> _logger;
    std::unordered_map<const BubblesActionVo*, CancellationSource> _taskExecutionCts;
};
}
