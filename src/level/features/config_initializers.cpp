#include "level/features/config_initializers.h"

namespace velmora
{
void FeaturesInitializer::ParseConfig(const std::string& config)
{
    auto rows = CSVParser::Parse<FeatureConfigPayload>(config, ConfigName());
    std::erase_if(rows, [&](auto& row) { return !row.FeatureType || !_userGroup.IsAvailable(row); });
    _features.SetFeatureConfigPayloads(std::move(rows));
}

void CommonRemoteConfigInitializer::ParseConfig(const std::string& config)
{
    auto rows = CSVParser::Parse<CommonConfigEntry>(config, ConfigName());
    std::erase_if(rows, [&](auto& row) { return !_validator.IsAvailable(row); });
    _common.SetConfigEntries(rows);
}

void LevelsConfigInitializer::ParseConfig(const std::string& config)
{
    auto rows = CSVParser::Parse<LevelVo>(config, ConfigName());
    std::erase_if(rows, [&](auto& row) { return !row.Released || !_userProperties.IsAvailable(row); });
    _levels.ClearLevels();
    _levels.AddLevels(rows);
}
}
