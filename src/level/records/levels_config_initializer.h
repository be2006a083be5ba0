/*
 * Turns the remote levels order config into the repository's list: the text is parsed into rows,
 * the unreleased rows and those not available for the player's properties are dropped, and what is
 * left replaces the former list.
 */
#pragma once

#include "config/environments/url_paths.h"
#include "config/remote/base_remote_config_initializer.h"
#include "level/records/levels_repository.h"

namespace velmora
{
// The released levels that are meant for this player.
class LevelsConfigInitializer : public BaseRemoteConfigInitializer
{
public:
    LevelsConfigInitializer(RemoteConfigFiles& files, ILevelsRepository& levels,
                            UserPropertiesConfigAvailabilityRule& userProperties)
        : BaseRemoteConfigInitializer(UrlPaths::LevelsOrderConfig, files)
        , _levels(levels)
        , _userProperties(userProperties)
    {
    }

private:
    void ParseConfig(const std::string& config) override
    {
        // ID and Attempt together identify a row, since one level may have several rows for
        // different attempts.
        auto rows = ReadVitalRows<LevelVo>(config, [](const LevelVo& spoilt, const LevelVo& own)
                                           { return spoilt.ID == own.ID && spoilt.Attempt == own.Attempt; });
        std::erase_if(rows, [&](auto& row) { return !row.Released || !_userProperties.IsAvailable(row); });
        // AddLevels appends, so without this the rows of an earlier config would stay beside the
        // new ones.
        _levels.ClearLevels();
        _levels.AddLevels(rows);
    }
    ILevelsRepository& _levels;
    UserPropertiesConfigAvailabilityRule& _userProperties;
};
}
