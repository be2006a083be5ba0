#include "round/scene/level_exit.h"

#include "engine/base/log.h"
#include "engine/tasks/waits.h"

namespace velmora
{
Task<> AnnounceExitAsync(const Event<IDeferredInvocation&>& moment, CancellationToken lifetimeToken)
{
    AwaitableDeferredInvocation leaving(nullptr, false);
    try
    {
        leaving.Announce(moment);
        co_await WaitFor(leaving.WaitForInvocationAsync(), lifetimeToken);
    }
    catch (const OperationCancelled&)
    {
    }
    catch (...)
    {
        LogError("Leaving a level: {}", Describe(std::current_exception()));
    }
    lifetimeToken.ThrowIfCancelled();
}

Task<> LevelExit::LeaveAsync(std::function<Task<>()> load)
{
    if (std::exchange(_isLeaving, true))
        co_return;
    Disposable stayed([this] { _isLeaving = false; });
    try
    {
        // Once the level has gone nobody waits here for the next scene.
        co_await WaitFor(load(), _lifetimeToken);
    }
    catch (const OperationCancelled&)
    {
    }
    catch (...)
    {
        LogError("The way out of the level failed: {}", Describe(std::current_exception()));
    }
    if (!_lifetimeToken.IsCancelled())
        _networkIssues.ShowMessage();
}
}
