#pragma once

#include "account/user_model.h"
#include "config/live_events/time_limited_event_config_service.h"

namespace velmora
{
// The occurrence of a live event that the player has joined, also across restarts.
template <class TEventRawConfig, class TEventConfig>
class TimeLimitedEventModel
{
public:
    static constexpr std::int64_t InActiveEventId = -1;
    using Service = ITimeLimitedEventConfigService<TEventRawConfig, TEventConfig>;

    TimeLimitedEventModel(IUserModel& userModel, Service& configService, IPlayerPrefsRepository& playerPrefsRepository)
        : _userModel(userModel)
        , _configService(configService)
        , _playerPrefsRepository(playerPrefsRepository)
    {
    }
    virtual ~TimeLimitedEventModel() = default;

    Event<> JoinedToEvent;
    Event<> RaceEventFinishing; // its data is still there
    Event<> EventFinished;

    std::int64_t LastJoinedEventId() const
    {
        return _playerPrefsRepository.GetLong(ActiveEventIdPlayerPrefsKey(), InActiveEventId);
    }
    void SetLastJoinedEventId(std::int64_t id) { _playerPrefsRepository.SetLong(ActiveEventIdPlayerPrefsKey(), id); }
    bool IsJoinedEvent() const { return LastJoinedEventId() != InActiveEventId; }
    // These two only for who has joined.
    TEventConfig LastJoinedEventConfig() const { return _configService.GetConfig(LastJoinedEventId()); }
    bool IsLastJoinedEventActive() const { return LastJoinedEventConfig().IsActive(); }

    void JoinEvent(std::int64_t eventId)
    {
        SetLastJoinedEventId(eventId);
        InitDefaultData();
        JoinedToEvent();
    }
    void FinishEvent()
    {
        Tell("An event ends", RaceEventFinishing);
        ResetData();
        EventFinished();
    }

protected:
    virtual std::string ActiveEventIdPlayerPrefsKey() const = 0;
    virtual void ResetData() = 0;
    virtual void InitDefaultData() = 0;

    IUserModel& _userModel;
    Service& _configService;
    IPlayerPrefsRepository& _playerPrefsRepository;
};
}
