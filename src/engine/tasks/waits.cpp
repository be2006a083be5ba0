/*
 * Keeps two queues of waits, one run with the update and one at the end of the frame, and combines
 * tasks into new ones. Add puts a CompletionSource in a queue and hands out its task; Run later
 * ends it, which resumes the waiting coroutine inside that call. A token or CancelAll can end it
 * sooner, and the first outcome stands. WhenAll, WhenEveryOne and WhenAny hang callbacks on the
 * given tasks instead and use no queue.
 */
#include "engine/tasks/waits.h"

#include "engine/events/tell.h"
#include "engine/tasks/time.h"

namespace engine
{
namespace
{
struct Wait
{
    CompletionSource<> source;
    std::move_only_function<bool()> isOver; // none: with the next run
    Disposable registration;
};

struct Queue
{
    std::vector<Wait> waits;

    Task<> Add(std::move_only_function<bool()> isOver, const CancellationToken& token)
    {
        if (token.IsCancelled())
            return CancelledTask();
        Wait wait{.isOver = std::move(isOver)};
        // The callback's copy of the source shares its state, so it still works once the Wait has
        // moved into the vector.
        if (token.CanBeCancelled())
            wait.registration = token.Register([source = wait.source] { source.SetCancelled(); });
        // Taken before the move below, which leaves wait.source empty.
        auto task = wait.source.Task();
        waits.push_back(std::move(wait));
        return task;
    }

    void Run()
    {
        // What begins meanwhile belongs to the next run, behind those that are kept.
        auto now = std::exchange(waits, {});
        std::vector<Wait> kept;
        for (auto& wait : now)
        {
            // A cancelled wait stays queued until here, and its condition isn't asked any more.
            if (wait.source.IsDone())
                continue;
            try
            {
                if (wait.isOver && !wait.isOver())
                {
                    kept.push_back(std::move(wait));
                    continue;
                }
                wait.registration.Dispose();
                wait.source.SetResult();
            }
            catch (...)
            {
                // A condition that throws ends just its own wait: as cancelled for
                // OperationCancelled, else as faulted.
                wait.source.SetError(std::current_exception());
            }
        }
        if (kept.empty())
            return;
        kept.insert(kept.end(), std::make_move_iterator(waits.begin()), std::make_move_iterator(waits.end()));
        waits = std::move(kept);
    }

    bool CancelAll()
    {
        auto now = std::exchange(waits, {});
        for (auto& wait : now)
            wait.source.SetCancelled();
        return !now.empty();
    }
};

Queue Update;
Queue FrameEnd;
}

Task<> NextFrame(CancellationToken token)
{
    return Update.Add(nullptr, token);
}

Task<> EndOfFrame(CancellationToken token)
{
    return FrameEnd.Add(nullptr, token);
}

Task<> Delay(double seconds, CancellationToken token, TimeKind kind)
{
    // Put this way round so that NaN is refused too.
    if (!(seconds >= 0))
        throw std::invalid_argument("A delay can't be negative, seconds=\"" + std::to_string(seconds) + "\"");
    // Refers to a static clock, so the lambda may keep the reference after this call. A delay of
    // 0.5 begun at 10 is due at 10.499999; one of 0 is over at the next run.
    const double& clock = kind == TimeKind::Game ? Time::Now : Time::RealNow;
    // The sum of many frame times falls short of a round number by a hair.
    return Update.Add([&clock, due = clock + seconds - 1e-6] { return clock >= due; }, token);
}

Task<> WaitUntil(std::move_only_function<bool()> condition, CancellationToken token)
{
    return Update.Add(std::move(condition), token);
}

Task<> WhenAll(std::vector<AnyTask> tasks)
{
    CompletionSource<> source;
    if (tasks.empty())
        source.SetResult();
    auto left = std::make_shared<std::size_t>(tasks.size());
    for (auto& task : tasks)
        task.WhenDone(
            [source, left](const AnyTask& task)
            {
                // The first failure isn't counted down, so left can't reach 0 after it: with one
                // of 3 tasks failed it stops at 1. The error of a later one isn't asked for, so a
                // fault there can still be logged.
                if (!task.IsSuccessful() && !source.IsDone())
                    source.SetError(task.Error());
                else if (--*left == 0)
                    source.SetResult();
            });
    return source.Task();
}

Task<> WhenEveryOne(std::vector<AnyTask> tasks)
{
    CompletionSource<> source;
    // The extra one is for the done() after the loop: an empty list goes from 1 to 0 there and
    // succeeds.
    auto left = std::make_shared<std::size_t>(tasks.size() + 1);
    auto first = std::make_shared<std::exception_ptr>();
    auto done = [source, left, first]
    {
        if (--*left > 0)
            return;
        if (*first)
            source.SetError(*first);
        else
            source.SetResult();
    };
    for (auto& task : tasks)
        task.WhenDone(
            [done, first](const AnyTask& task)
            {
                if (!task.IsSuccessful() && !*first)
                    *first = task.Error();
                done();
            });
    done();
    return source.Task();
}

Task<int> WhenAny(std::vector<AnyTask> tasks)
{
    CompletionSource<int> source;
    // Among tasks that have already ended the lowest place wins. The list needs at least one task,
    // as nothing else ends the result.
    for (int i = 0; i < static_cast<int>(tasks.size()) && !source.IsDone(); i++)
        tasks[i].WhenDone(
            [source, i](const AnyTask& task)
            {
                // Comes before Error(), which would mark a late fault as seen and keep it out of
                // the log.
                if (source.IsDone())
                    return;
                if (task.IsSuccessful())
                    source.SetResult(i);
                else
                    source.SetError(task.Error());
            });
    return source.Task();
}

Task<bool> EndsWithin(AnyTask task, double seconds)
{
    CancellationSource timer;
    auto time = Delay(seconds, timer.Token(), TimeKind::Real);
    int first = co_await WhenAny({task, time});
    timer.Cancel();
    co_return first == 0;
}

Task<bool> WasCancelled(AnyTask task)
{
    // This source succeeds however the task ends, so awaiting it doesn't throw when the task was
    // cancelled.
    CompletionSource<> ended;
    task.WhenDone([ended](const AnyTask&) { ended.SetResult(); });
    co_await ended.Task();
    if (task.IsFaulted())
        std::rethrow_exception(task.Error());
    co_return task.IsCancelled();
}

Task<> Attempt(std::string doing, AnyTask step)
{
    try
    {
        // Thrown again so that a cancelled step cancels this task as well; after other errors it
        // succeeds.
        if (co_await WasCancelled(std::move(step)))
            throw OperationCancelled();
    }
    catch (const OperationCancelled&)
    {
        throw;
    }
    catch (...)
    {
        LogFailure(doing, std::current_exception());
    }
}

void Waits::RunUpdate()
{
    Update.Run();
}

void Waits::RunEndOfFrame()
{
    FrameEnd.Run();
}

void Waits::CancelAll()
{
    // A task that is cancelled may clean up with another wait; one that never stops doing so is left to itself.
    for (int i = 0; i < 100; i++)
    {
        bool updates = Update.CancelAll();
        // FrameEnd comes first in the condition so that it is emptied whatever updates says. The
        // loop ends with a round that finds both queues empty: the third, if one cancelled task
        // adds one more wait to Update.
        if (!FrameEnd.CancelAll() && !updates)
            return;
    }
}
}
