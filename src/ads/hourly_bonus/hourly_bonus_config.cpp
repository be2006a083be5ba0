#include "ads/hourly_bonus/hourly_bonus_config.h"

#include "economy/goods/goods_csv_parser.h"

namespace velmora
{
void HourlyBonusRawConfig::Describe(Columns<HourlyBonusRawConfig>& columns)
{
    columns.Required("bonus_type", &HourlyBonusRawConfig::HourlyBonusType)
        .Required("attempts_amount", &HourlyBonusRawConfig::AttemptsAmount)
        .Required("cooldown", &HourlyBonusRawConfig::Cooldown)
        .Required("rewards_file", &HourlyBonusRawConfig::RewardsFile)
        .Of<AConfigPayload>();
}

void HourlyBonusRewardsRawConfig::Describe(Columns<HourlyBonusRewardsRawConfig>& columns)
{
    columns.Required("attempt", &HourlyBonusRewardsRawConfig::Attempt)
        .Required("final_reward", &HourlyBonusRewardsRawConfig::FinalReward)
        .Combined({"reward_type", "reward_amount", "reward_grid_item_type"}, &HourlyBonusRewardsRawConfig::GoodsPayload,
                  &GoodsCSVParser::ParseReward)
        .Of<AConfigPayload>();
}

std::optional<HourlyBonusConfig> HourlyBonusConfigService::FirstOrDefault(HourlyBonusType type) const
{
    auto found = std::ranges::find(_configurations, type, &HourlyBonusConfig::HourlyBonusType);
    return found == _configurations.end() ? std::nullopt : std::optional(*found);
}

void HourlyBonusConfigInitializer::ParseConfig(const std::string& config)
{
    std::vector<HourlyBonusConfig> configurations;
    for (auto& row : ReadRows<HourlyBonusRawConfig>(config))
        if (IsAvailable(row))
            Tell("An hourly bonus can't be offered", [&] { configurations.push_back(CreateConfig(row)); });
    _service.SetConfigurations(std::move(configurations));
}

HourlyBonusConfig HourlyBonusConfigInitializer::CreateConfig(const HourlyBonusRawConfig& row) const
{
    auto rewards = Files().TryReadTable<HourlyBonusRewardsRawConfig>(row.RewardsFile);
    if (!rewards)
        throw std::runtime_error(fmt::format("There is no {}", row.RewardsFile));

    HourlyBonusConfig config{row.HourlyBonusType, row.AttemptsAmount, row.Cooldown};
    GoodsPayloads* group = nullptr;
    for (auto& reward : *rewards)
    {
        if (reward.Attempt)
        {
            auto [step, isNew] = config.AttemptsRewards.try_emplace(*reward.Attempt);
            step->second.push_back(reward.GoodsPayload);
            if (isNew)
                group = &step->second;
        }
        else if (!reward.FinalReward.empty())
        {
            config.AllAttemptsFinishedReward = {reward.GoodsPayload};
            group = &config.AllAttemptsFinishedReward;
        }
        else if (group)
            group->push_back(reward.GoodsPayload);
    }
    for (int attempt = 1; attempt <= std::max(config.AttemptsAmount, 1); attempt++)
        if (!config.AttemptsRewards.contains(attempt))
            throw std::runtime_error(fmt::format("{} has nothing for step {}", row.RewardsFile, attempt));
    return config;
}
}
