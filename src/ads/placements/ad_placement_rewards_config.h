/*
 * Describes the rewards table and keeps its rows for lookups by placement and revenue. The
 * initializer passes loaded rows to the service, where they replace the ones held. Before that the
 * service has no rows and its lookups find nothing.
 */
#pragma once

#include "ads/providers/ad_info.h"
#include "config/environments/url_paths.h"
#include "config/remote/base_remote_config_initializer.h"

namespace velmora
{
// What a watched ad gives, by what it brings, and how often a day.
struct AdPlacementRewardsConfig : AConfigPayload
{
    velmora::AdPlacement AdPlacement{};
    // Zero is not the same as nothing: it allows no attempt at all, since 0 used already reaches
    // it.
    std::optional<int> AttemptsPerDay; // nothing: as often as one likes
    // The service still returns a row with zero or less here, but the availability check makes no
    // offer of it.
    int RewardAmount = 0;
    ExpressionPtr ECPMCost; // what a thousand views bring

    static void Describe(Columns<AdPlacementRewardsConfig>& columns);
};

class AdPlacementRewardsConfigService
{
public:
    explicit AdPlacementRewardsConfigService(const ConfigAvailabilityValidator& validator)
        : _validator(validator)
    {
    }

    // Lookups return copies, so results taken earlier keep their old values.
    void SetConfigurations(std::vector<AdPlacementRewardsConfig> rows) { _configurations = std::move(rows); }
    std::optional<AdPlacementRewardsConfig> FirstOrDefault(AdPlacement adPlacement, double revenue) const;
    std::vector<AdPlacementRewardsConfig> Where(AdPlacement adPlacement, double revenue) const;

private:
    const ConfigAvailabilityValidator& _validator;
    std::vector<AdPlacementRewardsConfig> _configurations;
};

class AdPlacementRewardsConfigInitializer : public WholeTableInitializer<AdPlacementRewardsConfig>
{
public:
    AdPlacementRewardsConfigInitializer(RemoteConfigFiles& files, AdPlacementRewardsConfigService& service)
        : WholeTableInitializer(UrlPaths::AdPlacementRewardsConfig, files,
                                [&](auto rows) { service.SetConfigurations(std::move(rows)); })
    {
    }
};
}
