/*
 * Plays real levels with a streak put straight into WinStreakModel, and checks what it gives at
 * the start of a level and when it grows, stays or is lost. Play() is the usual way in: it sets
 * the streak, goes home, opens the level and returns when it is the player's turn. Butterflies()
 * and GivenShots() then read what the pot has brought. One test runs without a game and reads the
 * level files instead, and DamagedWinStreak plays with broken templates.
 */
#include "account/user_model.h"
#include "engine/base/assets.h"
#include "engine/outside/files.h"
#include "grid/views/bubble_views_repository.h"
#include "level/file/bubble_level_vo_factory.h"
#include "level/records/win_streak_model.h"
#include "level/session/bubble_level_model.h"
#include "round/inventory/inventory_panel_tutorial.h"
#include "round/win_streak/win_streak_pot_reward_animation.h"
#include "tests/foundation/hand_clock.h"
#include "tests/play/player.h"

#include <gmock/gmock.h>

namespace velmora
{
namespace
{
// Somebody who knows about streaks, in the lobby before their seventh level.
class WinStreak : public testing::Test
{
protected:
    explicit WinStreak(const std::filesystem::path& content = {})
        : player(7, 7, content)
    {
    }

    // From whatever they do.
    void Play(int streak)
    {
        // Going home needs a settled level, so the turn is waited for first. The streak is set
        // before the lobby is entered, so the level popup already shows it.
        player.WaitForTurn();
        player.Get<WinStreakModel>().SetStreak(streak);
        player.GoHome();
        player.Wait(1);
        Enter();
        if (streak > 0)
        {
            // Either ends the wait: where the pot can't be shown, the turn comes without it, and
            // waiting for the pot alone would hang.
            player.WaitFor([&] { return player.IsTurn() || IsPotThere(); });
            player.Wait(1);
            player.KeepPicture(fmt::format("streak_pot{}", streak));
        }
        player.WaitForTurn();
    }
    // Used without Play() where the streak was earned by a win, because Play() would overwrite it.
    void Enter()
    {
        player.OpenLevelPopup();
        player.KeepPicture(fmt::format("streak_intro{}", Streak()));
        player.Press("Play");
    }
    static bool IsPotThere() { return Scene::Newest().FindFirst<WinStreakPotRewardAnimation>(); }
    int Streak() { return player.Get<WinStreakModel>().Streak(); }
    int Butterflies()
    {
        int count = 0;
        for (auto type : {GridItemType::BlueButterfly, GridItemType::GreenButterfly, GridItemType::RedButterfly,
                          GridItemType::YellowButterfly, GridItemType::PurpleButterfly})
            count += static_cast<int>(player.Get<BubbleViewsRepository>().GetByType(type).size());
        return count;
    }
    // Compares with the count the level began with, so it has to be asked before the first shot,
    // which lowers ShotsLeft().
    int GivenShots()
    {
        auto& level = player.Get<BubbleLevelModel>();
        return level.ShotsLeft() - level.InitialShotsCount();
    }

    // Stands before the player because members are built in this order: the feature has to be
    // there when the game starts, and goes after it.
    PlayersHave streaks{{FeatureType::WinStreak}};
    Player player;
};

TEST_F(WinStreak, FillsThePotOfTheNextLevel)
{
    // One game goes through all four streaks, as Play() leaves the last level before it enters the
    // next.
    for (int streak = 0; streak <= 3; streak++)
    {
        Play(streak);
        player.Wait(1);
        // Butterflies come from a streak of 2 on. The list of shots is indexed by the streak: 3
        // picks 4, which is three more than a streak of 1 or 2 gives.
        EXPECT_EQ(Butterflies(), streak >= 2 ? 3 : 0);
        // The booster in the shooter is one more shot.
        EXPECT_EQ(GivenShots(), std::vector({0, 1, 1, 4})[streak]);
        player.KeepPicture(fmt::format("streak_begun{}", streak));
        EXPECT_EQ(Streak(), streak) << "nothing was fired yet";
    }
    EXPECT_THAT(player.errors, testing::IsEmpty());
}

// Its pot would fall on what the lesson lights, so it waits for the next level, and isn't at stake.
TEST(WinStreakLevels, LeaveItOutWhereTheyExplainSomething)
{
    // No Player is made here, so the folder has to be set by hand before AssetPath() is asked.
    SetAssetsFolder(VELMORA_ASSETS);
    InMemoryPlayerPrefsRepository preferences;
    for (auto& file : std::filesystem::directory_iterator(AssetPath("levels")))
    {
        // A level with a tutorial has to switch the feature off by an entry of its own; one that
        // just doesn't mention it fails.
        auto level = BubbleLevelVoFactory(preferences).ParseLevel(ReadText(file.path()));
        if (level.Tutorial)
            EXPECT_TRUE(std::ranges::any_of(level.Features, [](auto& one)
                                            { return one.FeatureType == FeatureType::WinStreak && !one.IsEnabled; }))
                << file.path().filename();
    }
}

// The same for somebody whose game is damaged.
class DamagedWinStreak : public WinStreak
{
protected:
    // The path goes to the base class before any member of this one exists, so the folder can't be
    // a member. As a static it also stays until the program ends.
    static std::filesystem::path Damage()
    {
        static TemporaryFolder content;
        // Both are valid JSON without content, so the files are found and read but hold nothing to
        // show.
        WriteFolder(content.Path() / "templates",
                    {{"WinStreakPot3.json", "{}"}, {"WillLoseWinStreakTooltipVertical.json", "{}"}});
        return content.Path();
    }
    DamagedWinStreak()
        : WinStreak(Damage())
    {
    }
};

// Expects the same 3 butterflies and 4 shots as an undamaged game gives for a streak of 3, and
// that the level can still be left.
TEST_F(DamagedWinStreak, GivesWhatItCantShow)
{
    Play(3);
    player.Wait(1);
    EXPECT_EQ(Butterflies(), 3);
    EXPECT_EQ(GivenShots(), 4);
    player.Shoot({3, 0});
    player.WaitForTurn();

    player.Press("LevelSettingsButton(Clone)");
    player.Press("Leave level");
    // It takes two: after the first, one more window asks, the one that can also be answered with
    // "Play on".
    player.Press("Leave");
    player.Press("Leave");
    player.WaitFor([&] { return !player.IsInLevel(); });
    player.WaitForLobby();
}

TEST_F(WinStreak, GivesItsPotBeforeANewBoosterIsShown)
{
    player.WaitForTurn();
    // The level is read from the table, so the lesson about this booster is met even if it moves
    // to another level.
    player.Get<IUserModel>().SetUserLevel(LevelFrom("achievements", "line_blast", "condition_level"));
    Play(2);
    player.WaitFor([&] { return player.Get<InventoryPanelTutorialPresenter>().IsShowing(); });
    player.Wait(1);
    EXPECT_EQ(Butterflies(), 3);
    player.KeepPicture("streak_tutorial");
    player.Tap(player.Get<InventoryPanelController>()
                   .TryGetInventoryItemView(GridItemType::LineBlastBooster)
                   ->Object()
                   .Position());
    player.Wait(1);
    EXPECT_FALSE(player.Get<InventoryPanelTutorialPresenter>().IsShowing());
    player.WaitForTurn();
    EXPECT_THAT(player.errors, testing::IsEmpty());
}

TEST_F(WinStreak, GrowsWithAWin)
{
    Play(1);
    // The streak reads 0 while it is at stake, so the win has to count on from the 1 before the
    // first shot, not from that 0.
    player.PlayUntilTheEnd([&] { player.ShootWell(); });
    EXPECT_EQ(Streak(), 2);
    for (int i = 0; i < 3; i++)
    {
        player.Wait(1);
        player.KeepPicture(fmt::format("streak_won{}", i));
    }
    EXPECT_THAT(player.errors, testing::IsEmpty());
}

TEST_F(WinStreak, GreetsTheWinnerOfOneLevelInTheNext)
{
    Play(0);
    player.PlayUntilTheEnd([&] { player.ShootWell(); });
    player.Press("Continue");
    player.WaitForLobby();
    player.Press("Close"); // what there is to decorate
    player.Wait(1);
    Enter();
    player.WaitFor([&] { return IsPotThere(); });
    player.WaitForTurn();
    EXPECT_EQ(GivenShots(), 1);
    EXPECT_EQ(Streak(), 1);
    EXPECT_THAT(player.errors, testing::IsEmpty());
}

TEST_F(WinStreak, IsGoneWithAGameThatIsKilledAfterTheFirstShot)
{
    Play(2);
    player.Shoot({3, 0});
    // Half a second after the shot the level is still going on, so the streak is gone without any
    // end of the level to take it.
    player.Wait(0.5);
    player.KillAndRestartGame();
    player.WaitForLobby();
    EXPECT_EQ(Streak(), 0);
    EXPECT_THAT(player.errors, testing::IsEmpty());
}

TEST_F(WinStreak, StaysWhenTheTimeRunsOutBeforeTheFirstShot)
{
    MovedClock clock;
    player.WaitForTurn();
    player.Get<WinStreakModel>().SetStreak(2);
    // Nine shots are plenty, so the limit of 30 seconds is what ends this level: the clock jumps
    // by 40 and nothing is fired.
    player.BeginLevel(R"({"shotsCount": 9, "bubbles": "1,1,3,3", "goals": [{"LevelGoalType": "CleaAllBubbles"}],
        "failConditions": [{"LevelFailConditionType": "TimeSpan", "seconds": 30}]})");
    clock.Pass(TimeSpan::FromSeconds(40));
    player.WaitFor([this] { return player.Sees("Try again"); });
    player.Wait(1);
    player.KeepPicture("streak_stays");
    EXPECT_EQ(Streak(), 2);
    EXPECT_THAT(player.errors, testing::IsEmpty()) << "it hasn't grown from nothing";
}

TEST_F(WinStreak, IsLostWithTheLevelButNotWithoutAWarning)
{
    Play(3);
    player.Shoot({4.8f, -4});
    player.WaitForTurn();
    EXPECT_EQ(Streak(), 0) << "it is at stake";
    player.Press("LevelSettingsButton(Clone)");
    player.Press("Leave level");
    player.Press("Leave");
    player.Wait(1);
    player.KeepPicture("streak_quit");
    player.Press("Play on");
    player.Wait(1);
    // Shots are taken away down to the last, which is fired. If it is the player's turn again
    // after that, the same is done once more, until the window with "Close" is there.
    while (!player.Sees("Close"))
    {
        while (player.ShotsLeft() > 1)
            player.Get<BubbleLevelModel>().DecrementShotsLeft();
        player.Shoot({4.8f, -4});
        player.WaitFor([&] { return player.IsTurn() || player.Sees("Close"); });
    }
    player.Press("Close");
    player.Wait(1);
    player.KeepPicture("streak_out_of_moves");
    // The first "Close" led to another window before the level is given up, and this one answers
    // it.
    player.Press("Close");
    for (int i = 0; i < 3; i++)
    {
        player.Wait(1);
        player.KeepPicture(fmt::format("streak_lost{}", i));
    }
    EXPECT_EQ(Streak(), 0);
    EXPECT_THAT(player.errors, testing::IsEmpty());
}
}
}
