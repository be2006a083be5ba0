#pragma once

#include "foundation/invocation/deferred_invocation.h"
#include "foundation/values/locker.h"

#include <memory>

namespace velmora
{
// Whether the player may act right now, and whether a shot is still having its effects.
class BubbleLevelInteractionModel
{
public:
    BubbleLevelInteractionModel();

    bool IsInteractionLocked() const { return _locker.IsInteractionLocked(); }
    bool IsReactionsActive() const { return static_cast<bool>(_reactions); }

    [[nodiscard]] Disposable LockInteraction() { return _locker.Lock(); }
    // Windows at the end of a level stay open as long as the player likes.
    void ExpectLongLock() { _locker.ExpectLongLock(); }

    // The effects of one shot. They are over when this and every LockActiveReactions() has been released.
    std::shared_ptr<AwaitableDeferredInvocation> StartReactions();
    // Only while reactions are active.
    [[nodiscard]] Disposable LockActiveReactions();

private:
    Locker<BubbleLevelInteractionModel> _locker;
    std::shared_ptr<AwaitableDeferredInvocation> _reactions;
};
}
