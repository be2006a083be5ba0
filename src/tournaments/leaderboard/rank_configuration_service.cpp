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
    auto text = _configs.TryGetConfig(configFilePath, true);
    if (!text)
        throw std::runtime_error(fmt::format("File not found, configFilePath=\"{}\"", configFilePath));
    auto rows = CSVParser::Parse<RankConfiguration>(*text, configFilePath);
    std::erase_if(rows, [this](auto& row) { return !_validator.IsAvailable(row); });
    return rows;
}
}
