#pragma once

#include "config/live_events/time_limited_event_config_service.h"
#include "config/remote/base_remote_config_initializer.h"
#include "config/targeting/config_availability.h"
#include "engine/base/log.h"

namespace velmora
{
// Reads a live event's schedule: the rows that are meant for this player.
template <class TEventRawConfig>
class TimeLimitedEventConfigInitializer : public BaseRemoteConfigInitializer
{
public:
    TimeLimitedEventConfigInitializer(std::string configName, IRemoteConfigProvider& remoteConfigProvider,
                                      IRemoteConfigsDownloader& remoteConfigsDownloader,
                                      IConfigService<TEventRawConfig>& configurationService,
                                      ConfigAvailabilityValidator& configAvailabilityValidator)
        : BaseRemoteConfigInitializer(std::move(configName), remoteConfigProvider, remoteConfigsDownloader)
        , _configurationService(configurationService)
        , _configAvailabilityValidator(configAvailabilityValidator)
    {
    }

protected:
    void ParseConfig(const std::string& config) override
    {
        auto rows = CSVParser::Parse<TEventRawConfig>(config, ConfigName());
        std::erase_if(rows,
                      [this](auto& row)
                      {
                          return IsBackwards(row) || !_configAvailabilityValidator.IsAvailable(row) ||
                                 !EventCustomValidation(row);
                      });
        _configurationService.SetConfigurations(BuildEventConfiguration(std::move(rows)));
    }

    // What the feature makes of the rows before they count.
    virtual std::vector<TEventRawConfig> BuildEventConfiguration(std::vector<TEventRawConfig> rawConfig) const = 0;
    virtual bool EventCustomValidation(const TEventRawConfig& rawConfig) const = 0;

private:
    bool IsBackwards(const EventRawConfig& row) const
    {
        if (!row.Recurrence || *row.Recurrence >= TimeSpan())
            return false;
        LogWarning("{}: an event can't come again before it came, recurrence=\"{}\"", ConfigName(),
                   row.Recurrence->ToText());
        return true;
    }

    IConfigService<TEventRawConfig>& _configurationService;
    ConfigAvailabilityValidator& _configAvailabilityValidator;
};
}
