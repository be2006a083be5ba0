/*
 * Runs queued steps one after another. Enqueue only stores a step and raises ElementAdded; a
 * caller of ExecuteQueueAsync empties the line, and RunAsync watches each step so that a failed or
 * stuck one doesn't block the rest.
 */
#include "ui/lobby/actions_queue.h"

#include "engine/base/log.h"
#include "engine/screens/window_layer.h"
#include "engine/tasks/time.h"
#include "engine/tasks/waits.h"

namespace velmora
{
void ActionsQueue::Enqueue(Step step, int priority)
{
    _steps.Enqueue(std::move(step), priority);
    Tell("Something is to be shown", ElementAdded);
}

Task<> ActionsQueue::ExecuteQueueAsync(CancellationToken token)
{
    // A second caller returns at once and doesn't wait for the run in progress.
    if (_isExecuting)
        co_return;
    _isExecuting = true;
    Disposable over([this] { _isExecuting = false; });
    while (_steps.Count())
    {
        co_await RunAsync(_steps.Dequeue(), token);
        // RunAsync swallows cancellation, so without this check the loop would go on to the next
        // step.
        token.ThrowIfCancelled();
    }
}

Disposable ActionsQueue::WaitForPlayer()
{
    ++*_waitsForPlayer;
    // Holds the counter of its own step, so giving it back late doesn't touch the count of a later
    // one.
    return Disposable([waits = _waitsForPlayer] { --*waits; });
}

bool ActionsQueue::IsPlayersTurn() const
{
    return *_waitsForPlayer > 0 || !_frame || _frame->Windows().CurrentWindow();
}

Task<> ActionsQueue::RunAsync(Step step, CancellationToken token)
{
    CancellationSource stepLife{token};
    // What a step before it forgot to give back is not this one's.
    _waitsForPlayer = std::make_shared<int>(0);
    // The game's time: while its window is minimised, nothing gets on.
    double idleSince = Time::Now;
    try
    {
        auto run = step(stepLife.Token());
        auto isStuck = [this, &idleSince]
        {
            // The clock restarts as long as it is the player's turn: if the last window closes at
            // 100, the step is given up just after 115.
            if (IsPlayersTurn())
                idleSince = Time::Now;
            return Time::Now - idleSince > IdleSecondsToGiveUp;
        };
        if (!run.IsDone() && co_await WhenAny(run, WaitUntil(isStuck, stepLife.Token())) == 1)
            LogError("Something that wanted to be shown never ended");
        else
            co_await run;
    }
    catch (const OperationCancelled&)
    {
    }
    catch (...)
    {
        LogError("Something that wanted to be shown failed: {}", Describe(std::current_exception()));
    }
    // Tells whichever still waits to stop: the watch after a normal end, the step after it was
    // given up.
    stepLife.Cancel();
}
}
