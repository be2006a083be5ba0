#pragma once

#include "config/remote/remote_config_provider.h"
#include "engine/time/time_span.h"
#include "level/file/bubble_level_vo_factory.h"

namespace velmora
{
// A tournament's level: the file's text and what it describes.
struct TournamentLevel
{
    std::string Json;
    BubbleLevelVo Level;

    // How long it is played, and with it how long the tournament takes. Nothing for a level without an end.
    std::optional<TimeSpan> TimeLimit() const;
};

// Reads the levels of tournaments.
class TournamentsLevelService
{
public:
    TournamentsLevelService(IRemoteConfigProvider& configs, BubbleLevelVoFactory& factory)
        : _configs(configs)
        , _factory(factory)
    {
    }
    // Nothing, and an error in the log, when it can't be played.
    std::optional<TournamentLevel> TryGet(const std::string& configFilePath) const;

private:
    IRemoteConfigProvider& _configs;
    BubbleLevelVoFactory& _factory;
    DravoLoggerOf<TournamentsLevelService> _logger;
};
}
