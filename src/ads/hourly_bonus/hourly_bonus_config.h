#pragma once

#include "config/environments/url_paths.h"
#include "config/remote/base_remote_config_initializer.h"
#include "economy/goods/goods_payload.h"

namespace velmora
{
// What a step of the bonus costs.
enum class HourlyBonusType : std::int32_t
{
    Free = 1,
    Ads = 2
};

// A row of the table; what its steps give stands in a file of its own.
struct HourlyBonusRawConfig : AConfigPayload
{
    velmora::HourlyBonusType HourlyBonusType{};
    int AttemptsAmount = 0;
    TimeSpan Cooldown;
    std::string RewardsFile;

    static void Describe(Columns<HourlyBonusRawConfig>& columns);
};

// One reward. A row with a number begins a step, one marked as the last reward begins that; what follows without either
// belongs to it.
struct HourlyBonusRewardsRawConfig : AConfigPayload
{
    std::optional<int> Attempt;
    std::string FinalReward;
    GoodsPayloadPtr GoodsPayload;

    static void Describe(Columns<HourlyBonusRewardsRawConfig>& columns);
};

// A bonus that grows from step to step until the last one, and then comes again after a while.
struct HourlyBonusConfig
{
    velmora::HourlyBonusType HourlyBonusType{};
    int AttemptsAmount = 0;
    TimeSpan Cooldown;
    std::map<int, GoodsPayloads> AttemptsRewards; // by the step's number, from 1 on
    GoodsPayloads AllAttemptsFinishedReward;      // may be none
};

class HourlyBonusConfigService
{
public:
    void SetConfigurations(std::vector<HourlyBonusConfig> configurations)
    {
        _configurations = std::move(configurations);
    }
    std::optional<HourlyBonusConfig> FirstOrDefault(HourlyBonusType type) const;

private:
    std::vector<HourlyBonusConfig> _configurations;
};

class HourlyBonusConfigInitializer : public BaseRemoteConfigInitializer
{
public:
    HourlyBonusConfigInitializer(RemoteConfigFiles& files, HourlyBonusConfigService& service)
        : BaseRemoteConfigInitializer(UrlPaths::HourlyBonusConfig, files)
        , _service(service)
    {
    }

private:
    void ParseConfig(const std::string& config) override;
    // An error when its rewards are missing, or those of a step.
    HourlyBonusConfig CreateConfig(const HourlyBonusRawConfig& row) const;

    HourlyBonusConfigService& _service;
};
}
