#pragma once

#include "config/live_events/time_limited_event_config_service.h"
#include "config/remote/base_remote_config_initializer.h"
#include "engine/base/log.h"

namespace velmora
{
// Reads a live event's schedule: the rows that are meant for this player. One without a start of its own goes with the
// event before it.
template <class TEventRawConfig>
class TimeLimitedEventConfigInitializer : public BaseRemoteConfigInitializer
{
public:
    TimeLimitedEventConfigInitializer(std::string configName, RemoteConfigFiles& files,
                                      IConfigService<TEventRawConfig>& configurationService)
        : BaseRemoteConfigInitializer(std::move(configName), files)
        , _configurationService(configurationService)
    {
    }

protected:
    void ParseConfig(const std::string& config) override
    {
        auto rows = ReadRows<TEventRawConfig>(config);
        auto lines = CSVParser::ParseRows(config);
        _isWhole = std::ranges::count_if(lines, [](auto& line) { return !line.empty(); }) == std::ssize(rows) + 1;
        bool isEventWanted = false;
        std::erase_if(rows,
                      [&](auto& row)
                      {
                          bool isWanted = IsPossible(row) && IsAvailable(row) && EventCustomValidation(row);
                          if (row.StartDate)
                              isEventWanted = isWanted;
                          return !isEventWanted || !isWanted;
                      });
        _configurationService.SetConfigurations(BuildEventConfiguration(std::move(rows)));
    }

    // What the feature makes of the rows before they count.
    virtual std::vector<TEventRawConfig> BuildEventConfiguration(std::vector<TEventRawConfig> rawConfig) const = 0;
    virtual bool EventCustomValidation(const TEventRawConfig& rawConfig) const = 0;
    // Every row could be read.
    bool IsWhole() const { return _isWhole; }

private:
    // One series that no calendar holds mustn't keep the others from their players.
    bool IsPossible(const EventRawConfig& row) const
    {
        try
        {
            if (row.Recurrence && *row.Recurrence < TimeSpan())
                throw std::invalid_argument("it can't come again before it came");
            row.LastOccurrenceEndDate();
            return true;
        }
        catch (const std::exception& error)
        {
            LogWarning("{}: an event is left out, start_date=\"{}\": {}", ConfigName(),
                       row.StartDate ? row.StartDate->ToIso() : "", error.what());
            return false;
        }
    }

    IConfigService<TEventRawConfig>& _configurationService;
    bool _isWhole = true;
};
}
