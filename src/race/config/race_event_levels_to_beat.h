/*
 * Tells how many levels a race asks of a player. The initializer passes the rows of the table to
 * the service, which replaces its old ones as a whole and searches them anew at each question. A
 * new table thus counts from the next question on, while a joined race has its own number in
 * JoinedRace.
 */
#pragma once

#include "config/environments/url_paths.h"
#include "config/remote/base_remote_config_initializer.h"

namespace velmora
{
// How long a race is, for whom: by their level, and perhaps by how many levels they win a day.
struct RaceEventLevelsToBeatConfiguration : AConfigPayload
{
    int LevelsToBeat = 0;
    int MinLevel = 0;
    // Belongs to the range, as MinLevel does: a row for 20 to 40 fits level 40 too.
    int MaxLevel = 0;
    // With both bounds set, the row is for a pace between them, ends included. With neither, it
    // serves any pace at that level.
    std::optional<float> MinLevelsPerDay;
    std::optional<float> MaxLevelsPerDay;

    static void Describe(Columns<RaceEventLevelsToBeatConfiguration>& columns);
};

class IRaceEventLevelsToBeatConfigurationService
{
public:
    virtual ~IRaceEventLevelsToBeatConfigurationService() = default;
    virtual void SetConfigurations(std::vector<RaceEventLevelsToBeatConfiguration> entries) = 0;
    // At least one, whatever the table holds.
    virtual int GetLevelsToBeat(int userLevel, float avgLevelsPerDay) const = 0;
};

class RaceEventLevelsToBeatConfigurationService : public IRaceEventLevelsToBeatConfigurationService
{
public:
    void SetConfigurations(std::vector<RaceEventLevelsToBeatConfiguration> entries) override
    {
        _entries = std::move(entries);
    }
    int GetLevelsToBeat(int userLevel, float avgLevelsPerDay) const override;

private:
    // Null when no row fits. The result points into _entries and holds until SetConfigurations
    // replaces them.
    const RaceEventLevelsToBeatConfiguration* Find(int userLevel, float avgLevelsPerDay) const;
    // Null just for an empty table.
    const RaceEventLevelsToBeatConfiguration* FindNearest(int userLevel) const;

    std::vector<RaceEventLevelsToBeatConfiguration> _entries;
};

class RaceEventConfigLevelsToBeatInitializer : public TableInitializer<RaceEventLevelsToBeatConfiguration>
{
public:
    RaceEventConfigLevelsToBeatInitializer(RemoteConfigFiles& files,
                                           IRaceEventLevelsToBeatConfigurationService& service)
        : TableInitializer(UrlPaths::RaceEventLevelsToBeatConfig, files,
                           [&](auto rows) { service.SetConfigurations(std::move(rows)); })
    {
    }
};
}
