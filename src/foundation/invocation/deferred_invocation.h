#pragma once

#include "engine/base/disposable.h"
#include "engine/events/event.h"
#include "engine/tasks/task.h"
#include "game.h"

namespace velmora
{
// The handle for everything that must be given back once.
using DisposableAction = Disposable;

// A moment that is announced before it happens. Whoever hears of it may hold it, to act first, or veto it.
class IDeferredInvocation
{
public:
    virtual ~IDeferredInvocation() = default;
    // Holds the moment back until the handle is disposed.
    [[nodiscard]] virtual Disposable Lock() = 0;
    // Vetoes it for good.
    virtual void Cancel() = 0;
};

// The announcing side: its action runs once, when the last hold is released, unless somebody cancelled.
// Handles may outlive it.
class DeferredInvocation : public IDeferredInvocation
{
public:
    DeferredInvocation(std::move_only_function<void()> action, bool lockOnCreation);

    Disposable Lock() override;
    void Cancel() override;
    // Releases the hold taken at creation, once.
    void Dispose();

    int LocksCount() const { return _state->locksCount; }
    bool IsCancelled() const { return _state->cancelled; }

protected:
    struct State
    {
        int locksCount = 0;
        bool cancelled = false;
        bool pending = true; // neither ran nor was vetoed
        std::move_only_function<void()> action;
        CompletionSource<> outcome;

        void Unlock();
    };
    std::shared_ptr<State> _state;

private:
    bool _disposed = false;
};

// The form whose raiser waits for what the listeners do.
class AwaitableDeferredInvocation : public DeferredInvocation
{
public:
    using DeferredInvocation::DeferredInvocation;

    // Lets the listeners hear of it. It can't be over before the last of them had its say, even when an earlier one
    // took a hold and gave it back at once.
    template <class Raise>
    void Announce(Raise raise)
    {
        auto hold = Lock();
        raise(static_cast<IDeferredInvocation&>(*this));
        hold.Dispose();
    }
    void Announce(const Event<IDeferredInvocation&>& event)
    {
        Announce([&](IDeferredInvocation& invocation) { event.Raise(invocation); });
    }

    // Over at once when nobody holds it; ends as cancelled when somebody vetoes while others hold.
    Task<> WaitForInvocationAsync() const;
};

// Raises a deferrable event: `action` runs before this returns, unless a listener holds or vetoes it.
template <class Raise>
void Invoke(Raise raise, std::move_only_function<void()> action)
{
    DeferredInvocation invocation(std::move(action), true);
    try
    {
        raise(static_cast<IDeferredInvocation&>(invocation));
    }
    catch (...)
    {
        invocation.Dispose();
        throw;
    }
    invocation.Dispose();
}

inline void Invoke(const Event<IDeferredInvocation&>& event, std::move_only_function<void()> action)
{
    Invoke([&](IDeferredInvocation& invocation) { event.Raise(invocation); }, std::move(action));
}
}
