#pragma once

#include "config/environments/url_paths.h"
#include "config/live_events/time_limited_event_config_initializer.h"
#include "economy/goods/goods_payload.h"

namespace velmora
{
// A row of the race's schedule. Those that follow without a start of their own, or with the same, add a reward each;
// their ranks rise from 1 by steps of one.
struct RaceEventRawConfig : EventRawConfig
{
    int Rank = 0;
    GoodsPayloadPtr GoodsPayload;
    std::vector<GoodsPayloads> Goods; // of the whole series, place by place

    static void Describe(Columns<RaceEventRawConfig>& columns);
};

// One race, and what its places win: the first place is 0.
struct RaceEventConfig : EventConfig
{
    std::vector<GoodsPayloads> Goods;

    // Nothing for those behind.
    GoodsPayloads GoodsOf(int rank) const;
};

// The race that the player has joined, as it was then. The table may change meanwhile, or be for others: they race on
// for what they were promised.
struct JoinedRace
{
    RaceEventConfig Config;
    int LevelsToBeat = 0;

    static std::optional<JoinedRace> Load(const IPlayerPrefsRepository& preferences);
    void Save(IPlayerPrefsRepository& preferences) const;
    static void Forget(IPlayerPrefsRepository& preferences);
};

class IRaceEventConfigurationService : public ITimeLimitedEventConfigService<RaceEventRawConfig, RaceEventConfig>
{
public:
    std::optional<RaceEventConfig> GetActiveConfiguration() const { return GetActiveConfig(); }
    std::vector<RaceEventConfig> GetNextConfigurations(int count) const { return GetNextConfig(count); }
    RaceEventConfig GetConfiguration(std::int64_t raceEventId) const { return GetConfig(raceEventId); }
};

class RaceEventConfigService
    : public TimeLimitedEventConfigService<RaceEventRawConfig, RaceEventConfig, IRaceEventConfigurationService>
{
public:
    explicit RaceEventConfigService(IPlayerPrefsRepository& preferences)
        : TimeLimitedEventConfigService("RaceEvent.ForceEventActive", preferences)
        , _preferences(preferences)
    {
    }
    RaceEventConfig GetConfig(std::int64_t eventId) const override;

private:
    RaceEventConfig ProduceConfigFromRaw(DateTime startDate, const RaceEventRawConfig& rawConfig) const override;
    RaceEventConfig ProduceDefaultConfig(std::int64_t eventId) const override;

    IPlayerPrefsRepository& _preferences;
};

class RaceEventConfigInitializer : public TimeLimitedEventConfigInitializer<RaceEventRawConfig>
{
public:
    RaceEventConfigInitializer(RemoteConfigFiles& files, IRaceEventConfigurationService& service)
        : TimeLimitedEventConfigInitializer(UrlPaths::RaceEventConfig, files, service)
    {
    }

protected:
    std::vector<RaceEventRawConfig> BuildEventConfiguration(std::vector<RaceEventRawConfig> rows) const override;
    bool EventCustomValidation(const RaceEventRawConfig&) const override { return true; }
};
}
