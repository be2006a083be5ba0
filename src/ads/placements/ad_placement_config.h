#pragma once

#include "ads/providers/ad_info.h"
#include "config/environments/url_paths.h"
#include "config/remote/base_remote_config_initializer.h"
#include "level/records/levels_model.h"

namespace velmora
{
// Where which kind of ad may be shown, and in which attempts at a level.
struct AdPlacementConfig : AConfigPayload
{
    ExpressionPtr LevelAttempt;
    velmora::AdFormat AdFormat{};
    velmora::AdPlacement AdPlacement{};

    static void Describe(Columns<AdPlacementConfig>& columns);
};

// Finds the rows that hold for this player in this moment.
class AdPlacementConfigService
{
public:
    AdPlacementConfigService(const LevelsModel& record, const ConfigAvailabilityValidator& validator)
        : _record(record)
        , _validator(validator)
    {
    }

    void SetConfigurations(std::vector<AdPlacementConfig> rows) { _configurations = std::move(rows); }
    std::optional<AdPlacementConfig> FirstOrDefault(AdPlacement adPlacement, bool isNextLevelAttempt) const;
    // For the present attempt at the level, or for the next one. About to reach: also what holds a little later.
    std::vector<AdPlacementConfig> Where(AdPlacement adPlacement, bool isNextLevelAttempt,
                                         bool isAvailableOrAboutToReach) const;
    std::vector<AdPlacementConfig> Where(bool isNextLevelAttempt, bool isAvailableOrAboutToReach) const;

private:
    const LevelsModel& _record;
    const ConfigAvailabilityValidator& _validator;
    std::vector<AdPlacementConfig> _configurations;
};

// Each once, in the order of the rows.
std::vector<AdFormat> FormatsOf(const std::vector<AdPlacementConfig>& rows);

class AdPlacementConfigInitializer : public WholeTableInitializer<AdPlacementConfig>
{
public:
    AdPlacementConfigInitializer(RemoteConfigFiles& files, AdPlacementConfigService& service)
        : WholeTableInitializer(UrlPaths::AdPlacementConfig, files,
                                [&](auto rows) { service.SetConfigurations(std::move(rows)); })
    {
    }
};
}
