#pragma once

#include "engine/base/disposable.h"

#include <exception>
#include <functional>
#include <initializer_list>
#include <memory>

namespace engine
{
// Ends work that was called off. Not an error, and never logged.
class OperationCancelled : public std::exception
{
public:
    const char* what() const noexcept override { return "the operation was cancelled"; }
};

// Tells work that it was called off. The default token never is.
class CancellationToken
{
public:
    CancellationToken() = default;

    bool IsCancelled() const;
    bool CanBeCancelled() const { return static_cast<bool>(_state); }
    void ThrowIfCancelled() const;

    // The callback runs inside the call that cancels, or at once when that has already happened.
    [[nodiscard]] Disposable Register(std::move_only_function<void()> callback) const;

    bool operator==(const CancellationToken&) const = default;

private:
    friend class CancellationSource;
    struct State;
    std::shared_ptr<State> _state;
};

// Calls work off: whoever holds its token hears of it. One made with parents is cancelled with any of them, and so is
// its token, also when the source itself is gone.
class CancellationSource
{
public:
    CancellationSource();
    explicit CancellationSource(std::initializer_list<CancellationToken> parents);
    CancellationSource(CancellationSource&&) = default;
    CancellationSource& operator=(CancellationSource&&) = default;

    CancellationToken Token() const { return _token; }
    bool IsCancelled() const { return _token.IsCancelled(); }
    void Cancel();
    // In real time, counted by the frame loop.
    void CancelAfter(double seconds);

private:
    CancellationToken _token;
};
}
