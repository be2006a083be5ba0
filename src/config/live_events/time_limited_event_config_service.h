#pragma once

#include "config/live_events/event_configs.h"
#include "engine/base/log.h"
#include "foundation/preferences/player_prefs_repository.h"
#include "foundation/time/date_time_provider.h"

#include <algorithm>
#include <string>
#include <vector>

namespace velmora
{
template <class T>
class IConfigService
{
public:
    virtual ~IConfigService() = default;
    virtual void SetConfigurations(std::vector<T> entries) = 0;
};

// When a live event takes place. The first row that fits a moment decides.
template <class TEventRawConfig, class TEventConfig>
class ITimeLimitedEventConfigService : public IConfigService<TEventRawConfig>
{
public:
    // The latest occurrence of the series that is on; it may be over already.
    virtual std::optional<TEventConfig> GetActiveConfig() const = 0;
    // The next ones, row by row; at least one if there is any.
    virtual std::vector<TEventConfig> GetNextConfig(int nextConfigCount) const = 0;
    virtual TEventConfig GetConfig(std::int64_t eventId) const = 0;
    // Null when the schedule doesn't know it.
    virtual const TEventRawConfig* GetRawConfig(std::int64_t eventId) const = 0;
    virtual const std::vector<TEventRawConfig>& RawConfigs() const = 0;
};

// A feature whose users know its schedule by an interface of its own names that.
template <class TEventRawConfig, class TEventConfig,
          class TInterface = ITimeLimitedEventConfigService<TEventRawConfig, TEventConfig>>
class TimeLimitedEventConfigService : public TInterface
{
public:
    std::optional<TEventConfig> GetActiveConfig() const override
    {
        auto now = DateTimeProvider::Instance->Now();
        auto* row = FindRow(now);
        if (!row)
            return {};
        auto config = ProduceConfigFromRaw(row->OccurrenceStartDate(now), *row);
        config.ForceActive = _playerPrefsRepository.HasKey(_forceActivePrefsKey);
        return config;
    }

    std::vector<TEventConfig> GetNextConfig(int nextConfigCount) const override
    {
        std::vector<TEventConfig> next;
        auto now = DateTimeProvider::Instance->Now();
        for (auto& row : _rawConfigurations)
        {
            auto last = row.LastOccurrenceStartDate();
            if (!last || *last <= now)
                continue;
            auto start = *row.StartDate;
            if (start <= now)
                start = row.OccurrenceStartDate(now) + *row.Recurrence;
            // What would follow the last one may be beyond the calendar.
            for (;; start += *row.Recurrence)
            {
                next.push_back(ProduceConfigFromRaw(start, row));
                if (static_cast<int>(next.size()) >= nextConfigCount)
                    return next;
                if (start >= *last)
                    break;
            }
        }
        return next;
    }

    TEventConfig GetConfig(std::int64_t eventId) const override
    {
        if (auto* row = GetRawConfig(eventId))
            return ProduceConfigFromRaw(DateTime::FromTicks(eventId), *row);
        LogError("Can't find configuration return fallback's one, eventId=\"{}\"", eventId);
        return ProduceDefaultConfig(eventId);
    }

    const TEventRawConfig* GetRawConfig(std::int64_t eventId) const override
    {
        return DateTime::IsInRange(eventId) ? FindRow(DateTime::FromTicks(eventId)) : nullptr;
    }

    const std::vector<TEventRawConfig>& RawConfigs() const override { return _rawConfigurations; }
    void SetConfigurations(std::vector<TEventRawConfig> entries) override { _rawConfigurations = std::move(entries); }

protected:
    // While the key exists, developers see the event as active.
    TimeLimitedEventConfigService(std::string forceActivePrefsKey, IPlayerPrefsRepository& playerPrefsRepository)
        : _forceActivePrefsKey(std::move(forceActivePrefsKey))
        , _playerPrefsRepository(playerPrefsRepository)
    {
    }

    // The occurrence that begins then, with all that the feature adds.
    virtual TEventConfig ProduceConfigFromRaw(DateTime startDate, const TEventRawConfig& rawConfig) const = 0;
    // For an occurrence that the schedule has forgotten.
    virtual TEventConfig ProduceDefaultConfig(std::int64_t eventId) const = 0;

private:
    const TEventRawConfig* FindRow(DateTime moment) const
    {
        auto row = std::ranges::find_if(_rawConfigurations, [&](auto& one) { return one.FitTime(moment); });
        return row == _rawConfigurations.end() ? nullptr : &*row;
    }

    std::string _forceActivePrefsKey;
    IPlayerPrefsRepository& _playerPrefsRepository;
    std::vector<TEventRawConfig> _rawConfigurations;
};
}
