/*
 * Ends tasks, resumes those who wait for them, and keeps a list of the coroutines that haven't
 * ended. Waiters queue in a TaskState; Finish sets the outcome once and then resumes them in
 * order. A fault that nobody asked for is logged, at the latest when the state is destroyed. Leak
 * reports, shutdown and the clearing of half-built objects walk the list of frames back from
 * LastFrame, the newest.
 */
#include "engine/tasks/task.h"

#include "engine/base/log.h"

namespace engine
{
namespace detail
{
namespace
{
Frame* LastFrame = nullptr;
}

void Waiter::Leave()
{
    if (!_state)
        return;
    (_previous ? _previous->_next : _state->_first) = _next;
    (_next ? _next->_previous : _state->_last) = _previous;
    _state = nullptr;
    _previous = _next = nullptr;
}

TaskState::~TaskState()
{
    // Abandon must take the waiter off the queue, or this loop wouldn't end. Leave does so, and so
    // does the destructor of a DoneCallback.
    while (_first)
        _first->Abandon();
    LogUnseenError();
}

void TaskState::Enqueue(Waiter& waiter)
{
    waiter._state = this;
    waiter._previous = _last;
    (_last ? _last->_next : _first) = &waiter;
    _last = &waiter;
}

bool TaskState::Finish(TaskStatus status, std::exception_ptr error)
{
    if (_status != TaskStatus::Running)
        return false;
    // A waiter may drop the last reference to this state while the loop still uses it.
    auto keep = shared_from_this();
    _status = status;
    _error = std::move(error);
    while (Waiter* waiter = _first)
    {
        // Off the queue first, since Resume may destroy the waiter.
        waiter->Leave();
        waiter->Resume(*this);
    }
    // Only after the waiters, who may have asked for the error by now.
    if (_forgotten)
        LogUnseenError();
    return true;
}

void TaskState::LogErrorAtOnce()
{
    _forgotten = true;
    LogUnseenError();
}

void TaskState::LogUnseenError()
{
    // Only a fault gets as far as the exchange, which lets it be logged once at most.
    if (_status != TaskStatus::Faulted || std::exchange(_observed, true))
        return;
    LogError("A task failed and nobody waited for it: {}", Describe(_error));
}

bool TaskState::Fail(std::exception_ptr error)
{
    auto status = TaskStatus::Faulted;
    try
    {
        // Thrown just to learn its type, so the error must not be null.
        std::rethrow_exception(error);
    }
    catch (const OperationCancelled&)
    {
        status = TaskStatus::Cancelled;
    }
    catch (...)
    {
    }
    return Finish(status, std::move(error));
}

void TaskState::Rethrow()
{
    if (_status == TaskStatus::Running)
        throw std::logic_error("The task has not ended yet");
    if (_status == TaskStatus::Succeeded)
        return;
    _observed = true;
    std::rethrow_exception(_error);
}

Frame::Frame()
    : previous(LastFrame)
{
    if (previous)
        previous->next = this;
    LastFrame = this;
}

Frame::~Frame()
{
    if (previous)
        previous->next = next;
    (next ? next->previous : LastFrame) = previous;
}

void Frame::Keep(const void* address)
{
    auto life = FindLife(address);
    if (!life)
        return;
    object = life->object.lock();
    home = life->home.lock();
}

namespace
{
// Nobody can go on in an object that was never finished: what its constructor started ends as cancelled.
void EndTasksIn(const void* memory)
{
    for (Frame* frame = LastFrame; frame;)
    {
        if (frame->object.get() != memory)
        {
            frame = frame->previous;
            continue;
        }
        // Destroying the frame drops the promise's own reference, and Finish still needs the state
        // afterwards.
        auto task = frame->task.lock();
        frame->handle.destroy();
        task->Finish(TaskStatus::Cancelled, std::make_exception_ptr(OperationCancelled()));
        // Both calls above may have removed other frames, so the walk starts over from the newest.
        frame = LastFrame;
    }
}
[[maybe_unused]] const auto TasksEndWithWhatIsNeverMade = EndWorkIn = EndTasksIn;
}
}

class DoneCallback : public detail::Waiter
{
public:
    explicit DoneCallback(AnyTask::Callback callback)
        : _callback(std::move(callback))
    {
    }
    void Resume(detail::TaskState& ended) override
    {
        // Moved out first, as the object that holds it is deleted before the call.
        auto callback = std::move(_callback);
        delete this;
        try
        {
            callback(AnyTask(ended.shared_from_this()));
        }
        catch (...)
        {
            LogError("At the end of a task: {}", Describe(std::current_exception()));
        }
    }
    void Abandon() override { delete this; }

private:
    AnyTask::Callback _callback;
};

std::string AnyTask::ErrorMessage() const
{
    return Describe(Error());
}

detail::TaskState& AnyTask::State() const
{
    if (!_state)
        throw std::logic_error("This task was never started");
    return *_state;
}

void AnyTask::WhenDone(Callback callback) const
{
    // Throws for a task that was never started. A callback run here passes its exceptions to the
    // caller; a queued one has them logged.
    if (IsDone())
        return callback(*this);
    _state->Enqueue(*new DoneCallback(std::move(callback)));
}

void Forget(AnyTask task)
{
    if (task)
        task._state->LogErrorAtOnce();
}

int ReportLeakedTasks()
{
    int count = 0;
    for (auto* frame = detail::LastFrame; frame; frame = frame->previous)
        if (frame->home && frame->home->ended)
        {
            LogWarning("A task still waits although its scene has ended: {}, {}:{}", frame->waitsAt.function_name(),
                       frame->waitsAt.file_name(), frame->waitsAt.line());
            count++;
        }
    return count;
}

void DestroyWaitingTasks()
{
    // Read anew each round, as one destroyed frame may take others with it. Finish isn't called
    // for these tasks, so their waiters are dropped, not resumed.
    while (detail::LastFrame)
        detail::LastFrame->handle.destroy();
}
}
