#pragma once

#include "analytics/send_analytics_controller.h"
#include "engine/container/lifecycle.h"
#include "engine/events/signal_bus.h"
#include "foundation/signals/project_signals.h"

namespace velmora
{
// Reports that the player has come to the lobby, once a run.
class LobbyFirstShown : public IInitializable
{
public:
    LobbyFirstShown(SignalBus& signals, ISendAnalyticsController& sendAnalyticsController)
        : _signals(signals)
        , _sendAnalyticsController(sendAnalyticsController)
    {
    }
    void Initialize() override { _signals.Subscribe(this, &LobbyFirstShown::OnLobbyInitialized); }

private:
    void OnLobbyInitialized(const LobbyInitializedSignal&)
    {
        _signals.Unsubscribe(this, &LobbyFirstShown::OnLobbyInitialized);
        _sendAnalyticsController.TrackEvent(AnalyticsEvent::LobbyShown);
    }

    SignalBus& _signals;
    ISendAnalyticsController& _sendAnalyticsController;
};
}
