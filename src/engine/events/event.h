#pragma once

#include "engine/base/life.h"
#include "engine/events/tell.h"

#include <algorithm>
#include <cstring>
#include <functional>
#include <memory>
#include <vector>

namespace engine
{
// Something others can hear of. Listeners run in the order in which they were added, over a copy of the list,
// so they may add and remove while it is raised. Every one hears it; then the first error reaches the raiser, and
// Tell() is for raisers who have more to do. A listener that was destroyed is forgotten.
template <class... Args>
class Event
{
public:
    Event() = default;
    Event(const Event&) = delete;
    Event& operator=(const Event&) = delete;

    // The method takes the event's values, or none of them.
    template <class T, class Base, class R, class... Params>
    void Add(T* listener, R (Base::*method)(Params...))
    {
        ForgetDead();
        _listeners.push_back(Listener(static_cast<Base*>(listener), method,
                                      [target = static_cast<Base*>(listener), method](Args... args)
                                      {
                                          if constexpr (sizeof...(Params) == 0)
                                              (target->*method)();
                                          else
                                              (target->*method)(static_cast<Args>(args)...);
                                      }));
    }

    // Removes one registration, the latest; one that isn't there is no error.
    template <class T, class Base, class R, class... Params>
    void Remove(T* listener, R (Base::*method)(Params...))
    {
        Listener wanted(static_cast<Base*>(listener), method, nullptr);
        for (auto at = _listeners.rbegin(); at != _listeners.rend(); ++at)
            if (at->Same(wanted))
            {
                _listeners.erase(std::next(at).base());
                return;
            }
    }

    template <class T, class Base, class R, class... Params>
    bool Has(T* listener, R (Base::*method)(Params...)) const
    {
        Listener wanted(static_cast<Base*>(listener), method, nullptr);
        return std::ranges::any_of(_listeners, [&](auto& one) { return one.Same(wanted) && one.IsThere(); });
    }

    // For callers without an object of their own: `key` is what Remove(key) takes it away by.
    void Add(const void* key, std::function<void(Args...)> callback)
    {
        ForgetDead();
        _listeners.push_back(Listener(key, 0, std::move(callback)));
    }
    void Remove(const void* key)
    {
        Listener wanted(key, 0, nullptr);
        for (auto at = _listeners.rbegin(); at != _listeners.rend(); ++at)
            if (at->Same(wanted))
            {
                _listeners.erase(std::next(at).base());
                return;
            }
    }

    void Raise(Args... args) const
    {
        ForgetDead();
        if (_listeners.empty())
            return;
        auto listeners = _listeners;
        detail::FirstError error;
        for (auto& listener : listeners)
            if (listener.IsThere())
                error.Catch([&] { listener.callback(args...); });
        error.Throw();
    }
    void operator()(Args... args) const { Raise(args...); }

    void Clear() { _listeners.clear(); }
    bool HasListeners() const { return std::ranges::any_of(_listeners, &Listener::IsThere); }

private:
    void ForgetDead() const
    {
        std::erase_if(_listeners, [](auto& listener) { return !listener.IsThere(); });
    }

    struct Listener
    {
        template <class Method>
        Listener(const void* target, Method method, std::function<void(Args...)> callback)
            : target(target)
            , callback(std::move(callback))
            , life(FindLife(target))
        {
            static_assert(sizeof(Method) <= sizeof(this->method));
            std::memcpy(this->method, &method, sizeof(Method));
        }
        bool Same(const Listener& other) const
        {
            return target == other.target && !std::memcmp(method, other.method, sizeof(method));
        }

        bool IsThere() const { return !life || life->alive; }

        const void* target;
        std::byte method[2 * sizeof(void*)] = {};
        std::function<void(Args...)> callback;
        std::shared_ptr<Life> life;
    };

    mutable std::vector<Listener> _listeners; // raising it drops those that have ended
};
}
