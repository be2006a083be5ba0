/*
 * Holds one value and raises Changed when SetValue brings a different one; the value given at
 * construction is not announced.
 */
#pragma once

#include "engine/events/event.h"
#include "game.h"

namespace velmora
{
// A value that tells its listeners when it really changes.
template <class T>
class ReactiveProperty
{
public:
    ReactiveProperty() = default;
    explicit ReactiveProperty(T value)
        : _value(std::move(value))
    {
    }

    const T& Value() const { return _value; }
    void SetValue(T value)
    {
        if (_value == value)
            return;
        // Stored before the event, so a listener that reads Value() already sees the new one.
        _value = std::move(value);
        Changed.Raise(_value);
    }

    Event<const T&> Changed;

private:
    T _value{};
};
}
