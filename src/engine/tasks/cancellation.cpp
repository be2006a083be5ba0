/*
 * Passes a cancellation from a source to the callbacks registered on its tokens. Source and tokens
 * share one State; a source made with parents registers its own cancelling with each of them, so
 * the call travels from parent to child. The child holds its parents' states strongly, while they
 * reach it through weak pointers, so no ownership cycle arises.
 */
#include "engine/tasks/cancellation.h"

#include "engine/base/log.h"
#include "engine/tasks/waits.h"

#include <algorithm>
#include <map>
#include <vector>

namespace engine
{
struct CancellationToken::State
{
    bool cancelled = false;
    std::map<unsigned long, std::move_only_function<void()>> callbacks; // in the order they were registered
    unsigned long next = 0;
    std::vector<CancellationToken> parents;
    std::vector<Disposable> registrations; // with them

    // Also before its own turn comes in the call that cancels a parent.
    bool IsCancelled() const { return cancelled || std::ranges::any_of(parents, &CancellationToken::IsCancelled); }

    void Cancel()
    {
        if (cancelled)
            return;
        // Set before the callbacks run: one that calls Cancel again returns at once, and one that
        // registers another callback has it run on the spot.
        cancelled = true;
        while (!callbacks.empty())
        {
            // Out of the map before it runs, since a callback may dispose registrations, its own
            // included. One that is disposed in time isn't called.
            auto callback = std::move(callbacks.extract(callbacks.begin()).mapped());
            try
            {
                callback();
            }
            catch (...)
            {
                LogError("Cancelling: {}", Describe(std::current_exception()));
            }
        }
    }
};

bool CancellationToken::IsCancelled() const
{
    return _state && _state->IsCancelled();
}

void CancellationToken::ThrowIfCancelled() const
{
    if (IsCancelled())
        throw OperationCancelled();
}

Disposable CancellationToken::Register(std::move_only_function<void()> callback) const
{
    if (!_state)
        return {};
    if (_state->IsCancelled())
    {
        // An exception from it reaches the caller here, while Cancel logs it.
        callback();
        return {};
    }
    auto id = _state->next++;
    _state->callbacks.emplace(id, std::move(callback));
    return Disposable(
        [state = std::weak_ptr(_state), id]
        {
            if (auto alive = state.lock())
                alive->callbacks.erase(id);
        });
}

CancellationSource::CancellationSource()
{
    _token._state = std::make_shared<CancellationToken::State>();
}

CancellationSource::CancellationSource(std::initializer_list<CancellationToken> parents)
    : CancellationSource()
{
    _token._state->parents = parents;
    // A parent that is already cancelled cancels the new state within this loop.
    for (auto& parent : parents)
        _token._state->registrations.push_back(parent.Register(
            [state = std::weak_ptr(_token._state)]
            {
                if (auto alive = state.lock())
                    alive->Cancel();
            }));
}

void CancellationSource::Cancel()
{
    // The callbacks may end whoever owns this source.
    auto state = _token._state;
    if (state)
        state->Cancel();
}

void CancellationSource::CancelAfter(double seconds)
{
    // Without captures, as the coroutine outlives the lambda: what it needs after the wait is in
    // its parameters.
    auto wait = [](std::weak_ptr<CancellationToken::State> state, double seconds) -> Task<>
    {
        co_await Delay(seconds, {}, TimeKind::Real);
        if (auto alive = state.lock())
            alive->Cancel();
    };
    Forget(wait(_token._state, seconds));
}
}
