/*
 * Counts the handles given out and runs the actions only at the edges: 0 to 1 locks, 1 to 0
 * unlocks, and a watch started with the first lock times the warning.
 */
#include "foundation/values/locker.h"

#include "engine/base/log.h"
#include "engine/tasks/waits.h"

namespace velmora
{
namespace
{
constexpr int HandDurationMs = 10000;

// The name is copied into the coroutine, which outlives the call that starts it.
Task<> WarnWhenHeldLong(std::string owner, CancellationToken token)
{
    co_await Delay(HandDurationMs / 1000.0, token);
    LogWarning("State was not unlocked, owner=\"{}\", duration=\"{}\"ms", owner, HandDurationMs);
}
}

struct AnyLocker::State
{
    std::string owner;
    std::function<void()> lockAction;
    std::function<void()> unlockAction;
    int count = 0;
    CancellationSource watch;

    void Unlock()
    {
        if (--count > 0)
            return;
        watch.Cancel();
        if (unlockAction)
            Tell(owner, unlockAction);
    }
};

AnyLocker::AnyLocker(std::string_view owner, std::function<void()> lockAction, std::function<void()> unlockAction)
    : _state(std::make_shared<State>(std::string(owner), std::move(lockAction), std::move(unlockAction)))
{
}

bool AnyLocker::IsInteractionLocked() const
{
    return _state->count > 0;
}

void AnyLocker::ExpectLongLock()
{
    _state->watch.Cancel();
}

Disposable AnyLocker::Lock()
{
    // The handle shares the state, so it can still unlock after its locker is gone.
    Disposable handle([state = _state] { state->Unlock(); });
    if (_state->count++ == 0)
    {
        // Unlock and ExpectLongLock cancel the source, so each first lock needs a fresh one.
        // ExpectLongLock thus works only while the lock is held.
        _state->watch = CancellationSource();
        Forget(WarnWhenHeldLong(_state->owner, _state->watch.Token()));
        if (_state->lockAction)
            Tell(_state->owner, _state->lockAction);
    }
    return handle;
}
}
