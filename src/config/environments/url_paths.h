#pragma once

#include "game.h"

namespace velmora
{
// The configuration files by what they steer.
struct UrlPaths
{
    static constexpr const char* LevelsOrderConfig = "levels_order.csv";
    static constexpr const char* FeaturesConfig = "features.csv";
    static constexpr const char* TasksConfig = "tasks.csv";
    static constexpr const char* ActiveAppVersionsConfig = "active_versions.csv";
    static constexpr const char* AchievementsConfig = "achievements.csv";
    static constexpr const char* CommonConfig = "common.csv";
    static constexpr const char* DailyBonusConfig = "daily_bonus.csv";
    static constexpr const char* LoadingTipsConfig = "loading_tips.csv";
    static constexpr const char* PreLevelBoostersConfig = "pre_level_boosters.csv";
    static constexpr const char* RaceEventConfig = "race_event.csv";
    static constexpr const char* RaceEventLevelsToBeatConfig = "race_event_levels_to_beat.csv";
    static constexpr const char* RaceEventBotsConfig = "race_event_bots.csv";
    static constexpr const char* RaceEventBotTypesConfig = "race_event_bot_types.csv";
    static constexpr const char* CollectionEventConfig = "collection_event.csv";
    static constexpr const char* LevelsMilestoneConfiguration = "levels_milestone.csv";
    static constexpr const char* PiggyBankConfig = "piggy_bank.csv";
    static constexpr const char* MobileProductConfiguration = "mobile_products.csv";
    static constexpr const char* GoodsBundleConfig = "goods_bundles.csv";
    static constexpr const char* PaymentPageConfig = "payment_page.csv";
    static constexpr const char* PersonalOfferConfig = "personal_offers.csv";
    static constexpr const char* PointsConfig = "points.csv";
    static constexpr const char* AdUnitIdConfig = "ad_unit_ids.csv";
    static constexpr const char* MoveMovesConfig = "more_moves.csv";
    static constexpr const char* AdPlacementConfig = "ad_placements.csv";
    static constexpr const char* TournamentsConfig = "tournaments.csv";
    static constexpr const char* AlbumCollectionsEventsConfig = "album_collections.csv";
    static constexpr const char* RemoveAdsConfig = "remove_ads.csv";
    static constexpr const char* AdPlacementRewardsConfig = "ad_placement_rewards.csv";
    static constexpr const char* HourlyBonusConfig = "hourly_bonus.csv";
};
}
