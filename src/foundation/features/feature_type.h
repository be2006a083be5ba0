/*
 * Gives each switchable feature a fixed number, written out so that moving or inserting a line
 * leaves the others' numbers alone.
 */
#pragma once

#include "game.h"

#include <cstdint>

namespace velmora
{
// What can be switched on and off, from outside or by a level's file.
enum class FeatureType : std::int32_t
{
    // Also what a value-initialized FeatureType holds.
    None = 0,
    LantrelIntro = 1,
    Lantrel = 2,
    Tutorials = 3,
    Lives = 4,
    Inventory = 5,
    Achievements = 6,
    SkipFirstLevelPopup = 7,
    Payments = 8,
    Notifications = 9,
    TasksProgression = 10,
    DailyBonus = 11,
    LoadingTips = 12,
    RaceEvent = 13,
    PreLevelBoosters = 14,
    ChargeableBooster = 15,
    CollectionEvent = 16,
    QualitySettings = 17,
    SaveProgress = 18,
    WinStreak = 19,
    TrackInput = 20,
    LevelsMilestone = 21,
    PiggyBank = 22,
    DynamicLevelReward = 23,
    PersonalOffer = 24,
    TapToShoot = 25,
    Score = 26,
    CollectionEventIndication = 27,
    Tournaments = 28,
    AlbumCollections = 29,
    AdaptiveUserChallenge = 30,
    Ads = 31,
    DisableLevelCompleteCoinsRewards = 32,
    Hints = 33,
    AdsFreeBooster = 34,
    RateUs = 35,
    TrackUserActivity = 36,
    // The highest number so far, so 38 is the next free one. A number used twice would compile,
    // and the two features couldn't be told apart.
    RemoveAds = 37
};
}
