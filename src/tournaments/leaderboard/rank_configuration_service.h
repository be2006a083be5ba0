#pragma once

#include "config/remote/base_remote_config_initializer.h"

namespace velmora
{
// One place of a tournament's simulation: how likely the player is to land on it, and what rivals have there.
struct RankConfiguration : AConfigPayload
{
    int Rank = 0;                    // 1 is the best
    OrderedMap<int, int> UserPoints; // by the score from which on it holds: the weight of this place
    OrderedMap<int, int> BotPoints;  // several fields of rivals, of which one is taken

    static void Describe(Columns<RankConfiguration>& columns);
};

// The tables by which tournaments are simulated. They list the places from 1 on without gaps, and all rows have the
// same columns.
class IRankConfigurationService
{
public:
    virtual ~IRankConfigurationService() = default;
    // An error when there is no such table.
    virtual std::vector<RankConfiguration> Get(const std::string& configFileId) const = 0;
};

class RankConfigurationService : public IRankConfigurationService
{
public:
    explicit RankConfigurationService(const RemoteConfigFiles& files)
        : _files(files)
    {
    }
    std::vector<RankConfiguration> Get(const std::string& configFileId) const override
    {
        return GetByPath("ranks_" + configFileId + ".csv");
    }
    std::vector<RankConfiguration> GetByPath(const std::string& configFilePath) const;

private:
    const RemoteConfigFiles& _files;
};
}
