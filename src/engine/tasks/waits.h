#pragma once

#include "engine/events/event.h"
#include "engine/tasks/task.h"

#include <chrono>
#include <tuple>
#include <vector>

// What a task can wait for. Everything takes a token and ends as cancelled with it, inside the call that cancels.
namespace engine
{
enum class TimeKind : int
{
    Game,
    Real
};

// Goes on in the next frame's update.
Task<> NextFrame(CancellationToken token = {});
// Goes on after this frame was drawn.
Task<> EndOfFrame(CancellationToken token = {});
// Zero still takes a frame; less is an error.
Task<> Delay(double seconds, CancellationToken token = {}, TimeKind kind = TimeKind::Game);
// Asked once a frame, first in the next frame.
Task<> WaitUntil(std::move_only_function<bool()> condition, CancellationToken token = {});

// Ends with the first fault or cancellation, or when all have succeeded. The others run on.
Task<> WhenAll(std::vector<AnyTask> tasks);
// Waits for every one, then throws the first error there was.
Task<> WhenEveryOne(std::vector<AnyTask> tasks);
// The place of the first to end. Its error is thrown; the others run on.
Task<int> WhenAny(std::vector<AnyTask> tasks);

template <class... T>
Task<> WhenAll(Task<T>... tasks)
{
    return WhenAll(std::vector<AnyTask>{std::move(tasks)...});
}
template <class... T>
Task<> WhenEveryOne(Task<T>... tasks)
{
    return WhenEveryOne(std::vector<AnyTask>{std::move(tasks)...});
}
template <class... T>
Task<int> WhenAny(Task<T>... tasks)
{
    return WhenAny(std::vector<AnyTask>{std::move(tasks)...});
}

class TimedOut : public std::runtime_error
{
public:
    using std::runtime_error::runtime_error;
};

// True when the task ended within the time, false when the time was over first; the task runs on then.
// Real time, whatever the game's clock does. The task's own error is thrown.
Task<bool> EndsWithin(AnyTask task, double seconds);

// True when the task was cancelled: for callers to whom that is a result like another. Errors are thrown.
Task<bool> WasCancelled(AnyTask task);

// Waits for one of several steps that may not keep the next ones from being done: an error in it is logged, with what
// was being done.
//
//     co_await Attempt("The pot flies in", _pot->AppearAsync(_token));
Task<> Attempt(std::string doing, AnyTask step);

// Stops waiting when the token is cancelled, while the work itself goes on.
template <class T>
Task<T> WaitFor(Task<T> task, CancellationToken token)
{
    CompletionSource<> cancelled;
    auto registration = token.Register([cancelled] { cancelled.SetResult(); });
    if (co_await WhenAny(std::vector<AnyTask>{task, cancelled.Task()}) == 1)
        throw OperationCancelled();
    co_return co_await std::move(task);
}

// As EndsWithin, for who needs the value: too late is the error TimedOut.
template <class T>
Task<T> WithTimeLimit(Task<T> task, double seconds)
{
    if (!co_await EndsWithin(task, seconds))
        throw TimedOut("Not ready within " + std::to_string(seconds) + " seconds");
    co_return co_await std::move(task);
}

// The next time an event is raised: its values, as a tuple when there are several. Always unsubscribes.
template <class... Args>
auto WaitForEvent(Event<Args...>& event, CancellationToken token = {})
{
    using Values = std::tuple<std::decay_t<Args>...>;
    struct Listening
    {
        // Taken by reference, so that the task keeps whoever has the event: it unsubscribes at its end.
        static Task<Values> Start(Event<Args...>& event, CancellationToken token)
        {
            token.ThrowIfCancelled();
            CompletionSource<Values> source;
            Disposable subscription([&event, key = &source] { event.Remove(key); });
            event.Add(&source, [source](Args... args) { source.SetResult(args...); });
            auto registration = token.Register([source] { source.SetCancelled(); });
            co_return co_await source.Task();
        }
    };
    return Listening::Start(event, std::move(token));
}

// What the loop drives: waits go on in the order in which they began.
class Waits
{
public:
    static void RunUpdate();
    static void RunEndOfFrame();
    // Ends everything that waits for a frame as cancelled: the program closes, or a test is over.
    static void CancelAll();
};
}
