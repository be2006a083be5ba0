#pragma once

#include "config/live_events/time_limited_event_config_service.h"

namespace velmora
{
// The occurrence of a live event that the player sees now: its icon, its popups, its part in the levels.
template <class TEventConfig>
class IActiveTimeLimitedEventModel
{
public:
    virtual ~IActiveTimeLimitedEventModel() = default;

    Event<> Activated;
    Event<> Deactivated;
    Event<> Finished; // its time is over, and it is still shown

    // Nothing while none is active.
    virtual const std::optional<TEventConfig>& Configuration() const = 0;
    virtual std::optional<std::int64_t> ActiveEventId() const = 0;
    // Tells also when it is the same as before.
    virtual void SetActiveEventId(std::optional<std::int64_t> id) = 0;
    virtual bool IsActiveEventFinished() const = 0;
    virtual void SetIsActiveEventFinished(bool finished) = 0;
    bool IsActive() const { return ActiveEventId().has_value(); }
};

template <class TEventRawConfig, class TEventConfig>
class ActiveTimeLimitedEventModel : public IActiveTimeLimitedEventModel<TEventConfig>
{
public:
    explicit ActiveTimeLimitedEventModel(ITimeLimitedEventConfigService<TEventRawConfig, TEventConfig>& configService)
        : _configService(configService)
    {
    }

    const std::optional<TEventConfig>& Configuration() const override { return _configuration; }
    std::optional<std::int64_t> ActiveEventId() const override { return _activeEventId; }
    void SetActiveEventId(std::optional<std::int64_t> id) override
    {
        _activeEventId = id;
        if (id)
            _configuration = _configService.GetConfig(*id);
        else
            _configuration.reset();
        Tell("The active event changes", id ? this->Activated : this->Deactivated);
    }
    bool IsActiveEventFinished() const override { return _isActiveEventFinished; }
    void SetIsActiveEventFinished(bool finished) override
    {
        if (std::exchange(_isActiveEventFinished, finished) != finished && finished)
            this->Finished();
    }

    // Who has won many levels in a race may be above those that the next one is for.
    bool IsInSchedule() const { return _activeEventId && _configService.GetRawConfig(*_activeEventId); }

    void TryActivateEvent()
    {
        auto config = _configService.GetActiveConfig();
        if (config && config->IsActive())
            Show(config->Id);
    }
    void Show(std::int64_t id)
    {
        SetActiveEventId(id);
        SetIsActiveEventFinished(_configuration && !_configuration->IsActive());
    }

private:
    ITimeLimitedEventConfigService<TEventRawConfig, TEventConfig>& _configService;
    std::optional<TEventConfig> _configuration;
    std::optional<std::int64_t> _activeEventId;
    bool _isActiveEventFinished = false;
};
}
