/*
 * Maps the columns of a ranks table to its rows and reads such a table by path.
 */
#include "tournaments/leaderboard/rank_configuration_service.h"

namespace velmora
{
void RankConfiguration::Describe(Columns<RankConfiguration>& columns)
{
    columns.Required("rank", &RankConfiguration::Rank)
        .Map("points", &RankConfiguration::UserPoints)
        .Map("bots_points", &RankConfiguration::BotPoints)
        .Of<AConfigPayload>();
}

std::vector<RankConfiguration> RankConfigurationService::GetByPath(const std::string& configFilePath) const
{
    auto rows = _files.TryReadTable<RankConfiguration>(configFilePath);
    // Only a table that can't be read is an error here; one without rows is refused later, by
    // RanksCalculator.
    if (!rows)
        throw std::runtime_error(fmt::format("File not found, configFilePath=\"{}\"", configFilePath));
    return *rows;
}
}
