#pragma once

#include "engine/base/disposable.h"
#include "engine/base/log.h"
#include "engine/base/type_name.h"
#include "engine/tasks/waits.h"
#include "game.h"

#include <string>

namespace velmora
{
// Something several features can lock at once: open again when the last of them lets go. T is the class that owns
// it; a lock held for ten seconds is reported under its name. It locks and opens whatever its actions do.
template <class T>
class Locker
{
public:
    Locker()
        : Locker(nullptr, nullptr)
    {
    }
    Locker(std::function<void()> lockAction, std::function<void()> unlockAction)
        : _state(std::make_shared<State>(std::move(lockAction), std::move(unlockAction)))
    {
    }

    bool IsInteractionLocked() const { return _state->count > 0; }

    [[nodiscard]] Disposable Lock()
    {
        Disposable handle([state = _state] { state->Unlock(); });
        if (_state->count++ == 0)
        {
            _state->unlocked = CancellationSource();
            Forget(WarnWhenHeldLong(_state->unlocked.Token()));
            if (_state->lockAction)
                Tell(TypeName<T>(), _state->lockAction);
        }
        return handle;
    }

private:
    static constexpr int HandDurationMs = 10000;

    struct State
    {
        std::function<void()> lockAction;
        std::function<void()> unlockAction;
        int count = 0;
        CancellationSource unlocked;

        void Unlock()
        {
            if (--count > 0)
                return;
            unlocked.Cancel();
            if (unlockAction)
                Tell(TypeName<T>(), unlockAction);
        }
    };

    static Task<> WarnWhenHeldLong(CancellationToken token)
    {
        co_await Delay(HandDurationMs / 1000.0, token);
        LogWarning("State was not unlocked, owner=\"{}\", duration=\"{}\"ms", TypeName<T>(), HandDurationMs);
    }

    std::shared_ptr<State> _state;
};
}
