#pragma once

#include "engine/base/life.h"
#include "engine/tasks/cancellation.h"

#include <coroutine>
#include <exception>
#include <functional>
#include <memory>
#include <optional>
#include <source_location>
#include <string>
#include <type_traits>
#include <utility>

// Work that takes more than a moment, written as a plain function:
//
//     Task<bool> RefillPresenter::BuyAsync(CancellationToken token)
//     {
//         auto hold = _lobby.LockInput();
//         co_await _window.PlayAsync(token);
//         co_return co_await _coins.SpendAsync(_price, token);
//     }
//
// It starts at once and runs inside the call up to its first real wait. Whatever ends a task resumes its waiters
// inside that call, first come first served. The object a member function belongs to stays in memory until the
// task ends, and so do its collaborators. Take parameters by value. A lambda with captures goes through Run().
namespace engine
{
enum class TaskStatus : int
{
    Running,
    Succeeded,
    Faulted,
    Cancelled
};

template <class T = void>
class Task;

namespace detail
{
template <class T>
class Promise;
class TaskState;

// Somebody who waits; leaves the queue by itself when it goes away first.
class Waiter
{
public:
    Waiter() = default;
    Waiter(const Waiter&) = delete;
    Waiter& operator=(const Waiter&) = delete;
    virtual ~Waiter() { Leave(); }
    virtual void Resume(TaskState& ended) = 0;
    virtual void Abandon() { Leave(); }
    void Leave();

private:
    friend class TaskState;
    TaskState* _state = nullptr;
    Waiter* _previous = nullptr;
    Waiter* _next = nullptr;
};

class TaskState : public std::enable_shared_from_this<TaskState>
{
public:
    virtual ~TaskState();

    TaskStatus Status() const { return _status; }
    std::exception_ptr Error() { return _observed = true, _error; }

    void Enqueue(Waiter& waiter);
    bool Finish(TaskStatus status, std::exception_ptr error = nullptr);
    bool Fail(std::exception_ptr error);
    void Rethrow();
    void LogErrorAtOnce();

private:
    friend class Waiter;
    void LogUnseenError();
    TaskStatus _status = TaskStatus::Running;
    bool _observed = false;
    bool _forgotten = false;
    std::exception_ptr _error;
    Waiter* _first = nullptr;
    Waiter* _last = nullptr;
};

template <class T>
class ValueState : public TaskState
{
public:
    std::optional<T> value;
};

template <>
class ValueState<void> : public TaskState
{
};

// A coroutine that hasn't ended, in the list of all of them.
class Frame
{
public:
    Frame();
    ~Frame();
    Frame(const Frame&) = delete;
    Frame& operator=(const Frame&) = delete;

    std::shared_ptr<void> object;
    std::shared_ptr<Home> home;
    std::source_location waitsAt;
    std::coroutine_handle<> handle;
    std::weak_ptr<TaskState> task;
    Frame* previous;
    Frame* next = nullptr;

protected:
    void Keep(const void* address);
};
}

// What every task can be asked, whatever it returns.
class AnyTask
{
public:
    AnyTask() = default;

    explicit operator bool() const { return static_cast<bool>(_state); }
    TaskStatus Status() const { return State().Status(); }
    bool IsDone() const { return Status() != TaskStatus::Running; }
    bool IsSuccessful() const { return Status() == TaskStatus::Succeeded; }
    bool IsFaulted() const { return Status() == TaskStatus::Faulted; }
    bool IsCancelled() const { return Status() == TaskStatus::Cancelled; }
    // Who asks for the error has seen it: it won't be logged.
    std::exception_ptr Error() const { return State().Error(); }
    std::string ErrorMessage() const;

    // Calls back with the task when it has ended, inside the call that ends it, or at once.
    using Callback = std::move_only_function<void(const AnyTask& ended)>;
    void WhenDone(Callback callback) const;

    bool operator==(const AnyTask&) const = default;

protected:
    friend void Forget(AnyTask task);
    friend class DoneCallback;
    explicit AnyTask(std::shared_ptr<detail::TaskState> state)
        : _state(std::move(state))
    {
    }
    // An error when there is none: nobody ever started or set this task.
    detail::TaskState& State() const;
    std::shared_ptr<detail::TaskState> _state;
};

// Says that nobody will wait for this task. An error in it is logged when it happens.
void Forget(AnyTask task);

template <class T>
class [[nodiscard("await the task, keep it, or Forget() it")]] Task : public AnyTask
{
public:
    using Value = T;
    using promise_type = detail::Promise<T>;

    Task() = default;
    explicit Task(std::shared_ptr<detail::ValueState<T>> state)
        : AnyTask(std::move(state))
    {
    }

    // The value of a task that has ended; an error or a cancellation is thrown.
    auto Result() const -> std::add_lvalue_reference_t<T>
    {
        State().Rethrow();
        if constexpr (!std::is_void_v<T>)
            return *static_cast<detail::ValueState<T>&>(*_state).value;
    }

    class Awaiter : public detail::Waiter
    {
    public:
        explicit Awaiter(std::shared_ptr<detail::TaskState> state)
            : _state(std::move(state))
        {
        }
        bool await_ready() const { return _state->Status() != TaskStatus::Running; }
        void await_suspend(std::coroutine_handle<> handle)
        {
            _handle = handle;
            _state->Enqueue(*this);
        }
        void Resume(detail::TaskState&) override { _handle.resume(); }
        T await_resume()
        {
            _state->Rethrow();
            if constexpr (!std::is_void_v<T>)
            {
                auto& value = *static_cast<detail::ValueState<T>&>(*_state).value;
                if constexpr (std::is_copy_constructible_v<T>)
                    return _state.use_count() > 1 ? T(value) : T(std::move(value));
                else
                    return std::move(value);
            }
        }

    private:
        std::shared_ptr<detail::TaskState> _state;
        std::coroutine_handle<> _handle;
    };
    Awaiter operator co_await() const& { return State(), Awaiter(_state); }
    Awaiter operator co_await() && { return State(), Awaiter(std::move(_state)); }
};

namespace detail
{
template <class T>
struct Returns
{
    std::shared_ptr<ValueState<T>> state = std::make_shared<ValueState<T>>();
    template <class U = T>
    void return_value(U&& value)
    {
        state->value.emplace(std::forward<U>(value));
    }
};

template <>
struct Returns<void>
{
    std::shared_ptr<ValueState<void>> state = std::make_shared<ValueState<void>>();
    void return_void() {}
};

template <class T>
class Promise : public Frame, public Returns<T>
{
public:
    Promise() = default;
    template <class Self, class... Args>
    explicit Promise(Self& self, Args&...)
    {
        if constexpr (std::is_polymorphic_v<Self>)
            Keep(dynamic_cast<const void*>(&self));
        else
            Keep(&self);
    }

    Task<T> get_return_object()
    {
        handle = std::coroutine_handle<Promise>::from_promise(*this);
        task = this->state;
        return Task<T>(this->state);
    }
    std::suspend_never initial_suspend() noexcept { return {}; }

    // Everything the coroutine held is given back before anyone hears that it has ended.
    struct End
    {
        bool await_ready() const noexcept { return false; }
        [[gnu::noinline]] void await_suspend(std::coroutine_handle<Promise> handle) noexcept
        {
            auto state = std::move(handle.promise().state);
            auto status = handle.promise().status;
            auto error = std::move(handle.promise().error);
            handle.destroy();
            state->Finish(status, std::move(error));
        }
        void await_resume() const noexcept {}
    };
    End final_suspend() noexcept { return {}; }

    void unhandled_exception() noexcept
    {
        error = std::current_exception();
        status = TaskStatus::Faulted;
        try
        {
            throw;
        }
        catch (const OperationCancelled&)
        {
            status = TaskStatus::Cancelled;
        }
        catch (...)
        {
        }
    }

    template <class Awaited>
    Awaited&& await_transform(Awaited&& awaited, std::source_location at = std::source_location::current())
    {
        waitsAt = at;
        return std::forward<Awaited>(awaited);
    }

    TaskStatus status = TaskStatus::Succeeded;
    std::exception_ptr error;
};
}

// A task that somebody else ends: the first result wins, later ones are told so by false.
template <class T = void>
class CompletionSource
{
public:
    engine::Task<T> Task() const { return engine::Task<T>(_state); }
    bool IsDone() const { return _state->Status() != TaskStatus::Running; }

    template <class... Value>
    bool SetResult(Value&&... value) const
    {
        if (IsDone())
            return false;
        if constexpr (!std::is_void_v<T>)
            _state->value.emplace(std::forward<Value>(value)...);
        return std::shared_ptr(_state)->Finish(TaskStatus::Succeeded);
    }
    bool SetError(std::exception_ptr error) const { return std::shared_ptr(_state)->Fail(std::move(error)); }
    bool SetCancelled() const
    {
        return std::shared_ptr(_state)->Finish(TaskStatus::Cancelled, std::make_exception_ptr(OperationCancelled()));
    }

private:
    std::shared_ptr<detail::ValueState<T>> _state = std::make_shared<detail::ValueState<T>>();
};

inline Task<> DoneTask()
{
    CompletionSource<> source;
    source.SetResult();
    return source.Task();
}

template <class T>
Task<std::decay_t<T>> DoneTask(T&& value)
{
    CompletionSource<std::decay_t<T>> source;
    source.SetResult(std::forward<T>(value));
    return source.Task();
}

template <class T = void>
Task<T> CancelledTask()
{
    CompletionSource<T> source;
    source.SetCancelled();
    return source.Task();
}

// Starts a lambda as a task and keeps it, and what it captured, until the task ends.
template <class F>
auto Run(F callable) -> std::invoke_result_t<F&>
{
    co_return co_await callable();
}

// Development and shutdown: the coroutines that are still waiting.
// Names those whose home (a scene's container) has ended; returns how many there are.
int ReportLeakedTasks();
// Ends all that is left, as when the program closes: they are taken apart without running on.
void DestroyWaitingTasks();
}
