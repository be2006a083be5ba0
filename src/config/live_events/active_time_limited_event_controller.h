#pragma once

#include "config/live_events/active_time_limited_event_model.h"
#include "config/live_events/time_limited_event_model.h"
#include "engine/container/lifecycle.h"
#include "engine/events/signal_bus.h"
#include "foundation/signals/project_signals.h"
#include "foundation/time/time_ticker.h"

namespace velmora
{
// Keeps what the player sees of a live event in step with the clock. One that they have joined stays, also when its
// time is over, until its feature finishes it; another goes with its time, or when it is no longer meant for them.
template <class TEventRawConfig, class TEventConfig>
class ActiveTimeLimitedEventController : public IInitializable
{
public:
    using ActiveModel = ActiveTimeLimitedEventModel<TEventRawConfig, TEventConfig>;
    using JoinedModel = TimeLimitedEventModel<TEventRawConfig, TEventConfig>;

    ActiveTimeLimitedEventController(ActiveModel& activeEventModel, JoinedModel& eventModel, SignalBus& signalBus,
                                     TimeTicker& timeTicker)
        : _activeEventModel(activeEventModel)
        , _eventModel(eventModel)
        , _signalBus(signalBus)
        , _timeTicker(timeTicker)
    {
    }

    void Initialize() override
    {
        TrySetActiveEventId();
        _signalBus.Subscribe(this, &ActiveTimeLimitedEventController::OnLobbyInitialized);
    }

protected:
    // Whether the next occurrence shows at once when one ends, not with the next tick.
    virtual bool IsAutoJoin() const = 0;

private:
    void OnLobbyInitialized(const LobbyInitializedSignal&)
    {
        _timeTicker.TimeChanged.Add(this, &ActiveTimeLimitedEventController::OnTimeChanged);
        _eventModel.EventFinished.Add(this, &ActiveTimeLimitedEventController::OnTimeChanged);
    }

    void TrySetActiveEventId()
    {
        if (_eventModel.IsJoinedEvent())
            _activeEventModel.Show(_eventModel.LastJoinedEventId());
        else
            _activeEventModel.TryActivateEvent();
    }

    void OnTimeChanged()
    {
        if (!_activeEventModel.IsActive())
            return TrySetActiveEventId();
        bool isOn = _activeEventModel.Configuration()->IsActive();
        bool isJoined = _activeEventModel.ActiveEventId() == _eventModel.LastJoinedEventId();
        if (!isJoined && !(isOn && _activeEventModel.IsInSchedule()))
        {
            _activeEventModel.SetActiveEventId({});
            _activeEventModel.SetIsActiveEventFinished(false);
            if (IsAutoJoin())
                TrySetActiveEventId();
        }
        else if (!isOn)
            _activeEventModel.SetIsActiveEventFinished(true);
    }

    ActiveModel& _activeEventModel;
    JoinedModel& _eventModel;
    SignalBus& _signalBus;
    TimeTicker& _timeTicker;
};
}
