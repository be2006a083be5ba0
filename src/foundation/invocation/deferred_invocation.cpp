#include "foundation/invocation/deferred_invocation.h"

namespace velmora
{
DeferredInvocation::DeferredInvocation(std::move_only_function<void()> action, bool lockOnCreation)
    : _state(std::make_shared<State>())
{
    _state->action = std::move(action);
    _state->locksCount = lockOnCreation ? 1 : 0;
}

Disposable DeferredInvocation::Lock()
{
    _state->locksCount++;
    return Disposable([state = _state] { state->Unlock(); });
}

void DeferredInvocation::Cancel()
{
    _state->cancelled = true;
    _state->pending = false;
    _state->action = nullptr;
    _state->outcome.SetCancelled();
}

void DeferredInvocation::Dispose()
{
    if (!std::exchange(_disposed, true))
        _state->Unlock();
}

void DeferredInvocation::State::Unlock()
{
    if (--locksCount != 0 || !pending)
        return;
    // An action that fails has not run: the next last release tries again.
    if (action)
        action();
    pending = false;
    action = nullptr;
    outcome.SetResult();
}

Task<> AwaitableDeferredInvocation::WaitForInvocationAsync() const
{
    return _state->locksCount < 1 ? DoneTask() : _state->outcome.Task();
}
}
