/*
 * Checks what is remembered about lost and won levels and what is worked out from it: the chance
 * of merging groups and the levels won per day. The models keep their data in the preferences
 * under fixed keys, so the tests read the raw strings or build a second model on the same
 * preferences to see what was really stored. Time comes from a clock set by hand.
 */
#include "level/records/failed_levels_model.h"
#include "level/records/finished_levels_model_patcher.h"
#include "level/records/levels_model.h"
#include "level/records/succeeded_levels_model.h"
#include "tests/foundation/hand_clock.h"

#include <gtest/gtest.h>

using namespace velmora;
using enum velmora::CompletionGrade;

namespace
{
class LevelRecords : public Clocks
{
protected:
    InMemoryPlayerPrefsRepository preferences;
};

TEST_F(LevelRecords, FailuresAreKeptUntilTheLevelIsWon)
{
    FailedLevelsModel failed(preferences);
    failed.AddLevelGrade(Regular);
    failed.AddLevelGrade(FailHard);
    EXPECT_EQ(preferences.GetString("FailedLevelsModelKey", ""), "Regular,FailHard");
    EXPECT_EQ(FailedLevelsModel(preferences).HardFailsCount(), 1);
    failed.ResetFails();
    // The fallback "?" tells a stored empty text from a missing key.
    EXPECT_EQ(preferences.GetString("FailedLevelsModelKey", "?"), "");

    preferences.SetString("FailedLevelsModelKey", "Regular,,Nonsense,FailHard");
    EXPECT_EQ(FailedLevelsModel(preferences).CompletionGrades(), (std::vector{Regular, FailHard}))
        << "one unreadable grade costs only itself";
}

TEST_F(LevelRecords, FailingMoreOftenMergesMore)
{
    preferences.SetString("FailedLevelsModelKey", "FailHard,Regular,FailHard,Regular");
    FailedLevelsModel failed(preferences);
    MergeClustersVo merge{.Complexity = 2, .MinCluster = 10, .MaxCluster = 50};
    std::vector<float> chances;
    for (int attempts = 0; attempts <= 6; attempts++)
        chances.push_back(failed.CalculateProbabilityForIteration(merge, attempts));
    // The chance starts at MinCluster and stops at MaxCluster, also for attempts beyond the four
    // stored grades.
    EXPECT_EQ(chances, (std::vector<float>{10, 20, 20, 40, 50, 50, 50}));
    // With the bounds the wrong way round the lower one wins.
    EXPECT_EQ(failed.CalculateProbabilityForIteration({.MinCluster = 10, .MaxCluster = 5}, 3), 10);
}

TEST_F(LevelRecords, WonLevelsTellHowManyADay)
{
    clock->now = DateTime(2026, 6, 1, 15);
    SucceededLevelsModel won(preferences);
    for (int level = 15; level <= 25; level++)
    {
        // Set before the level is added, so 15 to 22 fall on the first day and 23 to 25 on the
        // second.
        if (level == 23)
            clock->now = DateTime(2026, 6, 2, 9);
        won.AddLevelData(level, level, 1.5f, {FailHard, WinEasy});
    }
    EXPECT_EQ(preferences.GetString("FinishedLevelData.20.CompletionGrades", ""), "FailHard,WinEasy");
    EXPECT_EQ(won.GetRetryCount(20), 20);
    EXPECT_EQ(won.GetCompletionGrades(20).size(), 2u);
    // 20 to 22 and 23 to 25 make six levels in two days.
    EXPECT_EQ(won.GetAverageLevelsPerDay(DateTime(2026, 6, 2, 10), 30, 25), 3.f) << "levels below 20 don't count";
    SucceededLevelsModel later(preferences);
    // Level 23 to 25 were won 25 hours earlier and still count, so the window isn't an exact 24
    // hours.
    EXPECT_EQ(later.GetAverageLevelsPerDay(DateTime(2026, 6, 3, 10), 1, 25), 3.f) << "only the last day";
    SucceededLevelsModel none(preferences);
    // The same records, but none within 30 days: the answer is zero and not a division by no days.
    EXPECT_EQ(none.GetAverageLevelsPerDay(DateTime(2027, 1, 1), 30, 25), 0.f);
}

TEST_F(LevelRecords, OldRecordsAreRemoved)
{
    UserModel user(preferences);
    user.SetUserLevel(2);
    for (auto key : {"User.RetryCount", "FinishedLevelData.1.MovesUsed", "FinishedLevelData.2.BoostersUsed",
                     "FinishedLevelData.3.MovesUsed", "FinishedLevelData.2.RetryCount"})
        preferences.SetInt(key, 1);
    // The user's level is the limit: details of level 2 go, those of level 3 stay. The retry count
    // of a finished level is kept.
    FinishedLevelsModelPatcher(preferences, user).Initialize();
    EXPECT_FALSE(preferences.HasKey("User.RetryCount"));
    EXPECT_FALSE(preferences.HasKey("FinishedLevelData.2.BoostersUsed"));
    EXPECT_TRUE(preferences.HasKey("FinishedLevelData.3.MovesUsed"));
    EXPECT_TRUE(preferences.HasKey("FinishedLevelData.2.RetryCount"));
}
}
