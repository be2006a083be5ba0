#pragma once

#include "foundation/values/locker.h"

namespace velmora
{
// One hint at a time: whoever shows one keeps the others away meanwhile.
class HintsModel
{
public:
    bool IsHintLocked() const { return _hintsLocker.IsInteractionLocked(); }
    [[nodiscard]] Disposable LockHintsAppear() { return _hintsLocker.Lock(); }
    // For a lesson, which players read as long as they like: two hands would point at two things. Some levels have no
    // hints.
    [[nodiscard]] static Disposable KeepAway(HintsModel* hints)
    {
        if (!hints)
            return {};
        auto lock = hints->LockHintsAppear();
        hints->_hintsLocker.ExpectLongLock();
        return lock;
    }

private:
    Locker<HintsModel> _hintsLocker;
};
}
