#include "ui/lobby/lobby_initialized_actions_queue.h"

#include "engine/base/log.h"
#include "engine/screens/window_layer.h"
#include "engine/tasks/time.h"
#include "engine/tasks/waits.h"

namespace velmora
{
void LobbyInitializedActionsQueue::Initialize()
{
    _lifetime.emplace();
    _sceneLoader.Executing.Add(this, &LobbyInitializedActionsQueue::Stop);
    Forget(DrainAsync());
}

void LobbyInitializedActionsQueue::Stop()
{
    if (auto lifetime = std::exchange(_lifetime, {}))
        lifetime->Cancel();
}

void LobbyInitializedActionsQueue::Enqueue(Step step, Priority priority)
{
    _steps.Enqueue(std::move(step), priority);
    if (std::exchange(_hasExecuted, false))
        Forget(DrainAsync());
}

Task<> LobbyInitializedActionsQueue::WaitUntilExecuted(CancellationToken token) const
{
    co_await WaitUntil([this] { return _hasExecuted; }, std::move(token));
}

Task<> LobbyInitializedActionsQueue::DrainAsync()
{
    if (!_lifetime)
        co_return;
    auto token = _lifetime->Token();
    while (_steps.Count())
    {
        co_await RunAsync(_steps.Dequeue(), token);
        token.ThrowIfCancelled();
    }
    _hasExecuted = true;
}

Task<> LobbyInitializedActionsQueue::RunAsync(Step step, CancellationToken token)
{
    CancellationSource stepLife{token};
    double idleSince = Time::RealNow;
    try
    {
        auto run = step(stepLife.Token());
        // Who reads a popup may take as long as they like. Who sees none waits for nothing.
        auto isStuck = [this, &idleSince]
        {
            if (!_frame || _frame->Windows().CurrentWindow())
                idleSince = Time::RealNow;
            return Time::RealNow - idleSince > IdleSecondsToGiveUp;
        };
        if (!run.IsDone() && co_await WhenAny(run, WaitUntil(isStuck, stepLife.Token())) == 1)
            LogError("Something that the lobby wanted to show never ended");
        else
            co_await run;
    }
    catch (const OperationCancelled&)
    {
    }
    catch (...)
    {
        LogError("Something that the lobby wanted to show failed: {}", Describe(std::current_exception()));
    }
    stepLife.Cancel();
}
}
