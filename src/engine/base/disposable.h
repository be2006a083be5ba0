#pragma once

#include <functional>
#include <utility>

namespace engine
{
// A handle for something taken: a lock, a hold, a registration. It gives the thing back once, when it is
// disposed or goes out of scope, whichever comes first.
class Disposable
{
public:
    Disposable() = default;
    explicit Disposable(std::move_only_function<void()> action)
        : _action(std::move(action))
    {
    }
    Disposable(Disposable&& other) noexcept
        : _action(std::exchange(other._action, nullptr))
    {
    }
    Disposable& operator=(Disposable&& other) noexcept
    {
        if (this != &other)
        {
            DisposeQuietly();
            _action = std::exchange(other._action, nullptr);
        }
        return *this;
    }
    ~Disposable() { DisposeQuietly(); }

    void Dispose()
    {
        if (auto action = std::exchange(_action, nullptr))
            action();
    }

    // Forgets the action: it will not run.
    void Cancel() { _action = nullptr; }

    explicit operator bool() const { return static_cast<bool>(_action); }

private:
    void DisposeQuietly() noexcept;

    std::move_only_function<void()> _action;
};
}
