#pragma once

#include "engine/base/disposable.h"
#include "engine/base/type_name.h"
#include "game.h"

#include <functional>
#include <memory>
#include <string>

namespace velmora
{
// Something several features can lock at once: open again when the last of them lets go. It locks and opens whatever
// its actions do; one that fails is logged. A lock held for ten seconds is reported under its owner's name.
class AnyLocker
{
public:
    bool IsInteractionLocked() const;
    [[nodiscard]] Disposable Lock();
    // The player takes their time in a window: this isn't reported.
    void ExpectLongLock();

protected:
    AnyLocker(std::string_view owner, std::function<void()> lockAction, std::function<void()> unlockAction);

private:
    struct State;
    std::shared_ptr<State> _state;
};

// T is the class that owns it.
template <class T>
class Locker : public AnyLocker
{
public:
    Locker()
        : Locker(nullptr, nullptr)
    {
    }
    Locker(std::function<void()> lockAction, std::function<void()> unlockAction)
        : AnyLocker(TypeName<T>(), std::move(lockAction), std::move(unlockAction))
    {
    }
};
}
