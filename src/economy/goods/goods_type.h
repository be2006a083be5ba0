#pragma once

#include "game.h"

#include <cstdint>

namespace velmora
{
// What players can own. Tables, saved texts and reports name these values, so names and numbers stay.
enum class GoodsType : std::int32_t
{
    GridItemType = 0, // a booster for within a level
    Coins = 1,
    UnlimitedLives = 2, // so many seconds of them
    Lives = 3,
    Stars = 4,
    PreLevelBoosters = 5,
    CardsPack = 6,
    TournamentTickets = 7
};

// Chosen before a level, and used as it begins.
enum class PreLevelBooster : std::int32_t
{
    None = 0,
    ExtraSwap = 1,
    SuperCharge = 2,
    BagOfBlasts = 3
};

// A pack of cards for the album: the dearer, the rarer its cards.
enum class AlbumCollectionsCardsPackType : std::int32_t
{
    None = 0,
    Bronze = 1,
    Silver = 2,
    Gold = 3,
    Diamond = 4,
    Legendary = 5,
    GoldJumbo = 6,
    DiamondJumbo = 7,
    LegendaryJumbo = 8
};

// Why a player got or lost something, as it is reported.
enum class GoodsChangeReason : std::int32_t
{
    Test = 0,
    Payment = 1,
    Bonus = 2,
    CurrencyConvert = 3,
    BoosterConsumed = 4,
    LivesConsumed = 5,
    Tournaments = 6,
    CardsPackConsumed = 7,
    AdWatched = 8
};

enum class GoodsChangeSubReason : std::int32_t
{
    None = 0,
    Signup = 1,
    LevelSuccess = 2,
    TaskProgression = 3,
    BuyMultiColorBoosterCoins = 4,
    BuyLineBoosterCoins = 5,
    BuyColumnBoosterCoins = 6,
    BuyLivesCoins = 7,
    CollectDailyBonus = 8,
    PreLevelBoosters = 9,
    CollectRaceRewards = 10,
    FiredBubble = 11,
    CollectCollectionEventRewards = 12,
    BuyCoinsUsd = 13,
    LevelFailQuit = 14,
    CollectLevelsMilestoneRewards = 15,
    CollectVezeCrushEventRewards = 16,
    PiggyBank = 17,
    PaymentPage = 18,
    PersonalOffer = 19,
    TournamentEntryFee = 20,
    TournamentReward = 21,
    BuyMoreMovesCoins = 22,
    Tutorial = 23,
    RewardedAdWatched = 24,
    CardsPackOpened = 25,
    CollectSetRewards = 26,
    CollectAlbumRewards = 27,
    CollectHourlyBonusRewards = 28
};

// What the player paid with.
enum class CurrencyType : std::int32_t
{
    Free = 0,
    Soft = 1, // coins or tickets
    Real = 2  // money
};

// How an offer can be paid.
enum class CostType : std::int32_t
{
    Coins = 0,
    Ads = 1
};
}
