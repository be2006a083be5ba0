#pragma once

#include "economy/goods/goods_payload.h"

#include <string>

namespace velmora
{
// Rewards as tables write them. A row type takes its reward from three columns:
//
//     columns.Combined({"reward_type", "reward_amount", "reward_grid_item_type"}, &DayConfig::GoodsPayload,
//                      &GoodsCSVParser::ParseReward);
struct GoodsCSVParser
{
    // What can't be a reward is an error that names the text.
    static GoodsPayloadPtr ParseReward(const std::string& rewardTypeRawValue, int rewardAmount,
                                       const std::string& rewardGoodsSubTypeRawValue);
    // Null instead of an error.
    static GoodsPayloadPtr TryParseReward(const std::string& rewardTypeRawValue, int rewardAmount,
                                          const std::string& rewardGridItemTypeRawValue);
    // Unlimited lives last as long as the duration says: "01:30:00".
    static GoodsPayloadPtr ParseRewardWithDuration(const std::string& rewardTypeRawValue,
                                                   const std::string& rewardGoodsSubTypeRawValue,
                                                   const std::string& rewardAmount, const std::string& rewardDuration);
    // Bundles give an amount or else a duration.
    static GoodsPayloadPtr ParseAllRewards(const std::string& rewardTypeRawValue,
                                           const std::string& rewardGoodsSubTypeRawValue,
                                           const std::string& rewardAmount, const std::string& rewardDuration);
};
}
