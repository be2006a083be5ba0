#include "tests/play/weeks.h"

#include <fmt/ranges.h>
#include <gmock/gmock.h>

#include <ranges>

namespace velmora
{
namespace
{
// Who changes when a feature comes keeps them apart, and away from levels that teach something themselves.
TEST(Weeks, BringOneNewThingAtATime)
{
    std::map<int, std::string> news{{3, "the first visit home"}};
    auto add = [&](int level, const std::string& what)
    {
        EXPECT_EQ(CellOf("levels_order", std::to_string(level), "tutorial"), "") << what << " in level " << level;
        EXPECT_TRUE(news.emplace(level, what).second) << what << " comes with " << news[level];
    };
    for (auto* feature : {"DailyBonus", "WinStreak", "CollectionEvent", "AlbumCollections", "RaceEvent", "Tournaments",
                          "Ads", "PiggyBank", "PersonalOffer", "RateUs"})
        add(LevelFrom("features", feature), feature);
    for (auto* booster : {"ExtraSwap", "SuperCharge", "BagOfBlasts"})
        add(LevelFrom("pre_level_boosters", booster, "unlock_level"), booster);
    for (auto* booster : {"line_blast", "multi_color", "column_blast"})
        add(LevelFrom("achievements", booster, "condition_level"), booster);
    add(LevelFrom("levels_milestone", "8", "level") + 1, "the first gift for levels");
    add(LevelFrom("ad_placements", "LevelBottomBanner"), "ads between levels");
    for (auto one = news.begin(), next = std::next(one); next != news.end(); one = next++)
        EXPECT_GE(next->first - one->first, 3) << one->second << " and " << next->second;
    EXPECT_EQ(LevelFrom("features", "PreLevelBoosters"), LevelFrom("pre_level_boosters", "ExtraSwap", "unlock_level"));
}

// Another player with each "--gtest_random_seed=1" and so on: nobody's luck decides.
unsigned Seed()
{
    return 7 + static_cast<unsigned>(GTEST_FLAG_GET(random_seed));
}

// play_tests --gtest_also_run_disabled_tests --gtest_filter='*TellsWhatAMonthIsLike*'
TEST(Weeks, DISABLED_TellsWhatAMonthIsLike)
{
    Weeks weeks(Seed());
    weeks.Live(28);
    fmt::print("{}", weeks.Diary());
    EXPECT_THAT(weeks.player->errors, testing::IsEmpty());
}

// What somebody has at the end of each day who spends all but so many coins.
void TellWhatTheyHave(int savedCoins)
{
    Weeks weeks({.SavedCoins = savedCoins}, Seed());
    for (int day = 1; day <= 23; day++)
    {
        weeks.Live(1);
        auto& now = weeks.Sessions().back();
        fmt::print("Day {}: level {}, {} coins, {} lives, {} stars, {} tickets, {} cards, {} boosters\n", day,
                   now.Level, now.Coins, now.Lives, now.Stars, now.Tickets, now.Cards,
                   fmt::join(std::views::values(now.Boosters), " + "));
    }
    std::map<std::string, int> coinsFor;
    for (auto& session : weeks.Sessions())
        for (auto& [what, coins] : session.CoinsFor)
            coinsFor[what] += coins;
    for (auto& [what, coins] : coinsFor)
        fmt::print("{:+} coins for {}\n", coins, what);
    EXPECT_THAT(weeks.player->errors, testing::IsEmpty());
}

// Run like the month above; whoever changes a price or a prize compares before and after.
TEST(Weeks, DISABLED_TellsWhatASpenderHas)
{
    TellWhatTheyHave(0);
}
TEST(Weeks, DISABLED_TellsWhatASaverHas)
{
    TellWhatTheyHave(3000);
}
}
}
