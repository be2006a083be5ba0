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

private:
    Locker<HintsModel> _hintsLocker;
};
}
