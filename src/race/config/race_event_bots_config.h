/*
 * Holds the two tables from which new rivals are drawn: the kinds with their weights, and the days
 * that a kind may live. Each has a row type, a service that keeps the latest rows and an
 * initializer that hands them over. The name of the kind links the tables. Until rows arrive the
 * lists are empty, and CompetitorProvider then throws instead of drawing a rival.
 */
#pragma once

#include "config/environments/url_paths.h"
#include "config/remote/base_remote_config_initializer.h"

namespace velmora
{
// How often a kind of rival takes part.
struct BotTypeEntry : AConfigPayload
{
    // Has to equal the BotLevel of at least one day, or the draw of a timeline throws. "Overtake"
    // needs no day.
    std::string BotType; // "Very Hard", "Hard", "Middle", "Easy" or "Overtake"
    // Counts in relation to the other kinds: with weights 1 and 3, the second is drawn three times
    // in four. Zero or less leaves the kind out.
    float Weight = 0;

    static void Describe(Columns<BotTypeEntry>& columns);
};

// A day in the life of a rival: how many levels they win in each hour after the start.
struct BotCSVConfiguration
{
    // Several rows may name the same kind; one of them is then picked at random.
    std::string BotLevel; // the kind of rival that may live it
    int Hour0 = 0, Hour1 = 0, Hour2 = 0, Hour3 = 0, Hour4 = 0, Hour5 = 0, Hour6 = 0, Hour7 = 0;
    int Hour8 = 0, Hour9 = 0, Hour10 = 0, Hour11 = 0, Hour12 = 0, Hour13 = 0, Hour14 = 0, Hour15 = 0;
    int Hour16 = 0, Hour17 = 0, Hour18 = 0, Hour19 = 0, Hour20 = 0, Hour21 = 0, Hour22 = 0, Hour23 = 0;

    static void Describe(Columns<BotCSVConfiguration>& columns);
    std::vector<int> GetHours() const;
};

class IBotTypeConfigurationService
{
public:
    virtual ~IBotTypeConfigurationService() = default;
    virtual void UpdateConfig(std::vector<BotTypeEntry> configuration) = 0;
    virtual const std::vector<BotTypeEntry>& GetConfigurations() const = 0;
};
class BotTypeConfigurationService : public IBotTypeConfigurationService
{
public:
    void UpdateConfig(std::vector<BotTypeEntry> configuration) override { _entries = std::move(configuration); }
    // Refers to the list itself, so pointers to its rows must not be kept beyond the next
    // UpdateConfig, which replaces them.
    const std::vector<BotTypeEntry>& GetConfigurations() const override { return _entries; }

private:
    std::vector<BotTypeEntry> _entries;
};

class IBotsConfigurationService
{
public:
    virtual ~IBotsConfigurationService() = default;
    virtual void UpdateConfig(std::vector<BotCSVConfiguration> configurations) = 0;
    virtual const std::vector<BotCSVConfiguration>& GetConfigurations() const = 0;
};
class BotsConfigurationService : public IBotsConfigurationService
{
public:
    void UpdateConfig(std::vector<BotCSVConfiguration> configurations) override { _rows = std::move(configurations); }
    const std::vector<BotCSVConfiguration>& GetConfigurations() const override { return _rows; }

private:
    std::vector<BotCSVConfiguration> _rows;
};

class RaceEventBotTypeConfigurationInitializer : public TableInitializer<BotTypeEntry>
{
public:
    RaceEventBotTypeConfigurationInitializer(RemoteConfigFiles& files, IBotTypeConfigurationService& service)
        : TableInitializer(UrlPaths::RaceEventBotTypesConfig, files,
                           [&](auto rows) { service.UpdateConfig(std::move(rows)); })
    {
    }
};
class RaceEventBotsConfigurationInitializer : public TableInitializer<BotCSVConfiguration>
{
public:
    // The callback refers to the service, which therefore has to exist for as long as rows may
    // come in.
    RaceEventBotsConfigurationInitializer(RemoteConfigFiles& files, IBotsConfigurationService& service)
        : TableInitializer(UrlPaths::RaceEventBotsConfig, files,
                           [&](auto rows) { service.UpdateConfig(std::move(rows)); })
    {
    }
};
}
