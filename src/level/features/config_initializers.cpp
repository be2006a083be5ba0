#include "level/features/config_initializers.h"

namespace velmora
{
void FeaturesInitializer::ParseConfig(const std::string& config)
{
    auto rows = ReadRows<FeatureConfigPayload>(config);
    std::erase_if(rows, [&](auto& row) { return !row.FeatureType || !_userGroup.IsAvailable(row); });
    _features.SetFeatureConfigPayloads(std::move(rows));
}

void CommonRemoteConfigInitializer::ParseConfig(const std::string& config)
{
    auto rows = ReadRows<CommonConfigEntry>(config);
    std::erase_if(rows, [&](auto& row) { return !_validator.IsAvailable(row); });
    _common.SetConfigEntries(rows);
}

void LevelsConfigInitializer::ParseConfig(const std::string& config)
{
    auto rows = ReadRows<LevelVo>(config, [](const LevelVo& spoilt, const LevelVo& own)
                                  { return spoilt.ID == own.ID && spoilt.Attempt == own.Attempt; });
    std::erase_if(rows, [&](auto& row) { return !row.Released || !_userProperties.IsAvailable(row); });
    _levels.ClearLevels();
    _levels.AddLevels(rows);
}
}
