/*
 * Fetches a tournament's level file, parses it and returns text and level together. A missing file
 * and one that can't be parsed both end in a logged error and an empty result, so callers need no
 * catch for a bad level.
 */
#include "tournaments/configuration/tournaments_level_service.h"

#include <algorithm>

namespace velmora
{
std::optional<TimeSpan> TournamentLevel::TimeLimit() const
{
    if (!Level.FailConditions)
        return {};
    auto limit = std::ranges::find(*Level.FailConditions, LevelFailConditionType::TimeSpan,
                                   &LevelFailConditionPayload::LevelFailConditionType);
    // The first time condition counts; a level with other conditions only has no limit.
    return limit == Level.FailConditions->end() ? std::nullopt : std::optional(TimeSpan::FromSeconds(limit->Seconds));
}

std::optional<TournamentLevel> TournamentsLevelService::TryGet(const std::string& configFilePath) const
{
    auto text = _configs.TryGetConfig(configFilePath, true);
    if (!text)
    {
        _logger.Error("File not found, configFilePath=\"{}\"", configFilePath);
        return {};
    }
    try
    {
        auto level = _factory.ParseLevel(*text, configFilePath);
        // The text is moved only now, since the parser needed it.
        return TournamentLevel{std::move(*text), std::move(level)};
    }
    catch (const std::exception& error)
    {
        _logger.Error("Could not convert to bubbleLevelVo, levelConfigFile=\"{}\": {}", configFilePath, error.what());
        return {};
    }
}
}
