#pragma once

#include "game.h"

#include <string>

namespace velmora
{
// The configuration files by what they steer.
struct UrlPaths
{
    std::string LevelsOrderConfig = "levels_order.csv";
    std::string FeaturesConfig = "features.csv";
    std::string TasksConfig = "tasks.csv";
    std::string ActiveAppVersionsConfig = "active_versions.csv";
    std::string AchievementsConfig = "achievements.csv";
    std::string CommonConfig = "common.csv";
    std::string DailyBonusConfig = "daily_bonus.csv";
    std::string LoadingTipsConfig = "loading_tips.csv";
    std::string PreLevelBoostersConfig = "pre_level_boosters.csv";
    std::string RaceEventConfig = "race_event.csv";
    std::string RaceEventLevelsToBeatConfig = "race_event_levels_to_beat.csv";
    std::string RaceEventBotsConfig = "race_event_bots.csv";
    std::string RaceEventBotTypesConfig = "race_event_bot_types.csv";
    std::string LevelsMilestoneConfiguration = "levels_milestone.csv";
    std::string PiggyBankConfig = "piggy_bank.csv";
    std::string MobileProductConfiguration = "mobile_products.csv";
    std::string GoodsBundleConfig = "goods_bundles.csv";
    std::string PaymentPageConfig = "payment_page.csv";
    std::string PersonalOfferConfig = "personal_offers.csv";
    std::string PointsConfig = "points.csv";
    std::string AdUnitIdConfig = "ad_unit_ids.csv";
    std::string MoveMovesConfig = "more_moves.csv";
    std::string AdPlacementConfig = "ad_placements.csv";
    std::string TournamentsConfig = "tournaments.csv";
    std::string AlbumCollectionsEventsConfig = "album_collections.csv";
    std::string RemoveAdsConfig = "remove_ads.csv";
    std::string AdPlacementRewardsConfig = "ad_placement_rewards.csv";
    std::string HourlyBonusConfig = "hourly_bonus.csv";
};
}
