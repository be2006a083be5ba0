#pragma once

#include "engine/tasks/waits.h"
#include "round/hints/hint_view.h"
#include "round/hints/hints_model.h"

#include <optional>

namespace velmora
{
// A hint on its way across the screen. From its first moment to its last, and however it ends, no other one begins.
class ShownHint
{
public:
    ShownHint(HintsModel& hints, CancellationToken lifetimeToken)
        : _hints(hints)
        , _lifetimeToken(std::move(lifetimeToken))
    {
    }

    // From the moment it begins to come until it has gone.
    bool IsShown() const { return static_cast<bool>(_lock); }
    // Nobody else shows one.
    bool MayShow() const { return IsShown() || !_hints.IsHintLocked(); }
    // Until it has gone. True when it was hidden, false when it has ended by itself.
    Task<bool> ShowAsync(Ref<HintView> view)
    {
        _lock = _hints.LockHintsAppear();
        Disposable ending([this] { _lock.Dispose(); });
        auto hidden = _hiding.emplace({_lifetimeToken, view->Token()}).Token();
        co_await Attempt("A hint appears", WasCancelled(WaitFor(AppearAsync(view, hidden), hidden)));
        if (view)
            co_await view->PlayDisappearEffectAsync(_lifetimeToken);
        co_return hidden.IsCancelled();
    }
    void Hide()
    {
        if (_hiding)
            _hiding->Cancel();
    }

private:
    static Task<> AppearAsync(Ref<HintView> view, CancellationToken token)
    {
        co_await view->PlayAppearEffectAsync(std::move(token));
    }

    HintsModel& _hints;
    CancellationToken _lifetimeToken;
    Disposable _lock;
    std::optional<CancellationSource> _hiding;
};
}
