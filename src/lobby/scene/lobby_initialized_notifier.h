/*
 * Waits until no loading is going on, then fires LobbyInitializedSignal once for each Initialize.
 */
#pragma once

#include "engine/container/lifecycle.h"
#include "engine/events/signal_bus.h"
#include "foundation/loading/loading_controller.h"
#include "foundation/signals/project_signals.h"

namespace velmora
{
// Tells everybody that the player sees the lobby.
class LobbyInitializedNotifier : public IInitializable
{
public:
    LobbyInitializedNotifier(CancellationToken lifetimeToken, SignalBus& signalBus, LoadingController& loading)
        : _lifetimeToken(std::move(lifetimeToken))
        , _signalBus(signalBus)
        , _loading(loading)
    {
    }
    // Doesn't hold up the services that begin after it, since the waiting goes on in a task of its
    // own.
    void Initialize() override { Forget(NotifyAsync()); }

private:
    Task<> NotifyAsync()
    {
        // The lobby's services begin while the loading screen may still be up, so firing without
        // this wait would come too early.
        co_await WaitUntil([this] { return !_loading.IsLoading(); }, _lifetimeToken);
        _signalBus.Fire(LobbyInitializedSignal());
    }

    CancellationToken _lifetimeToken;
    SignalBus& _signalBus;
    LoadingController& _loading;
};
}
