#pragma once

#include "config/environments/url_paths.h"
#include "config/remote/base_remote_config_initializer.h"
#include "economy/goods/goods_type.h"

namespace velmora
{
// From which level on a booster can be chosen, and how many of them the tutorial gives.
struct PreLevelBoostersConfiguration : AConfigPayload
{
    PreLevelBooster Booster{};
    int UnlockLevel = 0;
    int RewardAmount = 0;

    static void Describe(Columns<PreLevelBoostersConfiguration>& columns);
};

class PreLevelBoostersConfigService
{
public:
    std::vector<PreLevelBoostersConfiguration> BoosterConfigurations;
    float SuperChargeModifier = 0; // how much of the usual charge fills the player's booster
    // Of the bubbles in a level whose file names no number: a part of 1.
    float BafOfBlastsBoostersSpawnedDefaultPercentage = 0;

    // Null when it isn't for this player, or not at all.
    const PreLevelBoostersConfiguration* FindConfigForBooster(PreLevelBooster boosterType) const;
    // An error then.
    const PreLevelBoostersConfiguration& GetConfigForBooster(PreLevelBooster boosterType) const;
};

// The file holds a table, a line without a first cell, and two lines with a number each:
//
//     booster,unlock_level,reward_amount
//     ExtraSwap,10,3
//     ,
//     super_charge_modifier,0.5
//     bag_of_blasts_default_percentage,0.05
class PreLevelBoostersConfigInitializer : public BaseRemoteConfigInitializer
{
public:
    PreLevelBoostersConfigInitializer(RemoteConfigFiles& files, PreLevelBoostersConfigService& service)
        : BaseRemoteConfigInitializer(UrlPaths::PreLevelBoostersConfig, files)
        , _service(service)
    {
    }

protected:
    void ParseConfig(const std::string& config) override;

private:
    PreLevelBoostersConfigService& _service;
};
}
