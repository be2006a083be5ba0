#pragma once

#include "engine/base/life.h"

#include <stdexcept>
#include <string>

namespace engine
{
// How one scene object or component remembers another: tests false once the other was destroyed, and reading
// through it then throws instead of touching what isn't there.
template <class T>
class Ref
{
public:
    Ref() = default;
    Ref(std::nullptr_t) {}
    Ref(T* target)
        : _target(target)
    {
        if (!target)
            return;
        _life = FindLife(target);
        if (!_life)
            throw std::logic_error("A Ref can only name scene objects, components and what Make() made");
    }
    Ref(T& target)
        : Ref(&target)
    {
    }
    template <class Other>
        requires std::is_convertible_v<Other*, T*>
    Ref(const Ref<Other>& other)
        : _target(other._target)
        , _life(other._life)
    {
    }

    explicit operator bool() const { return _life && _life->alive; }
    T* Get() const { return *this ? _target : nullptr; }
    T* operator->() const { return &**this; }
    T& operator*() const
    {
        if (!*this)
            throw std::runtime_error(_life ? "The object was destroyed" : "Nothing was set here");
        return *_target;
    }
    // Two references to nothing are the same, whatever they once named.
    bool operator==(const Ref& other) const { return Get() == other.Get(); }
    bool operator==(const T* other) const { return Get() == other; }

private:
    template <class Other>
    friend class Ref;
    T* _target = nullptr;
    std::shared_ptr<Life> _life;
};
}
