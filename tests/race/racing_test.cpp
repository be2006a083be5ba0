/*
 * Leads a player through the race in the running game, from the invitation in the lobby to the
 * prize or the loss. It also covers a killed game, time that runs out, and windows that are
 * missing. Join() comes first and leaves the race's window open. Levels are then won by raising
 * the user's level instead of playing, and Collect() takes the prize once its button can be used.
 * The day, the passing of hours, the restarts and the spoiled windows come from OnADay.
 */
#include "account/user_model.h"
#include "economy/inventory/user_inventory_model.h"
#include "race/level/might_fall_behind_race_event_tooltip.h"
#include "race/lobby/race_event_top_panel.h"
#include "round/more_moves/out_of_moves_window_presenter.h"
#include "tests/play/on_a_day.h"

#include <gmock/gmock.h>

namespace velmora
{
namespace
{
// Somebody who plays the real game on a weekend with a race. Their own table holds its prizes.
class Racing : public OnADay
{
protected:
    // Has to be the number of coins for the first place in the table used here, as PrizesWon()
    // counts by it.
    static constexpr int FirstPrize = 500;

    Racing()
        : OnADay({2026, 1, 3, 12}, {FeatureType::RaceEvent})
    {
    }

    void Join(int level = 21)
    {
        ComeHome(level);
        player->Press("Join the race!");
        player->Wait(1);
    }
    void PressIcon() { player->Press(player->Get<RaceEventTopPanelPresenter>().View()->Button().Object()); }
    // The place is celebrated first.
    void WaitForPrize()
    {
        // The view is missing until the window has been opened, so it is asked for first. The
        // button then has to be usable, not just visible.
        auto& popup = player->Get<RaceEventMainPopupPresenter>();
        player->WaitFor([&] { return popup.View() && popup.View()->CollectButton().IsUsable(); });
        player->Wait(0.5);
    }
    void Collect()
    {
        WaitForPrize();
        player->Press("Collect");
    }
    void WinLevels(int count) { User().SetUserLevel(User().UserLevel() + count); }
    // Adds what is still missing: in a race of 8 levels begun at 21, a player at 24 gets 5 more.
    void Finish() { WinLevels(Race().LevelsToBeat() - (User().UserLevel() - Race().EventStartLevel())); }

    // Fetched on each call instead of kept, so that after KillGame() it is the model of the game
    // that runs now.
    RaceEventModel& Race() { return player->Get<RaceEventModel>(); }
    IUserModel& User() { return player->Get<IUserModel>(); }
    // Whole prizes above the coins a new player has: 500 more are 1, 1000 more are 2. A prize that
    // is paid twice shows up here.
    int PrizesWon() { return (User().UserCoins() - UserModelDefaultValues::Coins) / FirstPrize; }
    void KeepPicture(const std::string& name) { player->KeepPicture("race_" + name); }
};

TEST_F(Racing, LeadsFromTheInvitationToThePrize)
{
    ComeHome();
    player->WaitFor([&] { return player->Sees("Join the race!"); });
    player->Wait(1);
    KeepPicture("intro");
    player->Press("Join the race!");
    player->Wait(2);
    KeepPicture("begins");
    player->Press("Close");
    player->Wait(1.5);
    KeepPicture("before_level");
    player->Press("Close");
    player->Wait(1);
    KeepPicture("icon");
    Pass(6);
    WinLevels(3);
    // Sets back what the player last saw of the first rival, so that its boat has a way to go when
    // the window opens.
    player->Get<RaceEventCompetitorsModel>().SetLastSeenProgress(1, 0);
    // The race is asked for twice in a row, by the icon and directly. After one window is closed
    // further down, no second may be waiting.
    PressIcon();
    player->Get<RaceEventController>().ShowRace();
    player->WaitFor([&] { return player->Get<RaceEventMainPopupPresenter>().IsWindowOpen(); });
    auto& rival = *player->Get<RaceEventMainPopupPresenter>().View()->RaceLineViews()[1];
    EXPECT_FALSE(rival.Object().Find("Boat/Hull/Levels")->IsActive()) << "who was never seen comes from the start";
    player->Wait(1.3);
    KeepPicture("slides");
    player->Wait(2);
    KeepPicture("goes_on");
    player->Press("1st");
    player->Wait(1);
    KeepPicture("chest");
    player->TapWindow({0, 8});
    player->Wait(1);
    player->Press("Info");
    player->Wait(1);
    KeepPicture("rules");
    player->Press("Got it!");
    player->Wait(1);
    player->Press("Close");
    player->Wait(1);
    EXPECT_TRUE(Race().IsJoinedRaceEvent());
    EXPECT_FALSE(player->Get<UIFrame>().Windows().CurrentWindow()) << "two taps open one race";

    Finish();
    PressIcon();
    WaitForPrize();
    KeepPicture("won");
    // Counted before the prize is taken, because it holds one of these besides the coins.
    int boosters = player->Get<IUserInventoryModel>().GetAmount(GridItemType::MultiColorBooster);
    player->Press("Collect");
    player->Wait(0.5);
    KeepPicture("collects");
    player->Wait(3);
    KeepPicture("next");
    EXPECT_EQ(PrizesWon(), 1);
    EXPECT_NE(player->Get<IPlayerPrefsRepository>().GetString("RaceEvent.EventStartNotificationIds", ""), "");
    EXPECT_EQ(player->Get<IUserInventoryModel>().GetAmount(GridItemType::MultiColorBooster), boosters + 1);

    player->Press("Race again!");
    player->Wait(2);
    EXPECT_TRUE(Race().IsJoinedRaceEvent());
    EXPECT_FALSE(Race().IsRaceEventEnded());
    player->Press("Close");
    player->Wait(1);
    EXPECT_THAT(player->errors, testing::IsEmpty());
}

// At each moment from joining to the prize: nothing is lost, and nothing comes twice.
TEST_F(Racing, OutlivesTheEndOfTheProgram)
{
    Join();
    KillGame();
    ASSERT_TRUE(Race().IsJoinedRaceEvent());
    Finish();
    // Killed before the prize was even offered; the next start has to offer it by itself.
    KillGame();
    player->WaitFor([&] { return player->Sees("Collect"); });
    EXPECT_EQ(PrizesWon(), 0);
    // Killed again with the prize on the screen. Being shown isn't being paid, so it has to be
    // offered once more.
    KillGame();
    Collect();
    // This is in the middle of collecting: the prize and the end of the race have to be saved by
    // now, not when the window has closed.
    player->Wait(0.2);
    KillGame();
    EXPECT_EQ(PrizesWon(), 1);
    EXPECT_FALSE(Race().IsJoinedRaceEvent());
    // Goes through whatever opens after the restart, where a second payment would show.
    CloseAll();
    EXPECT_EQ(PrizesWon(), 1);
    EXPECT_THAT(player->errors, testing::IsEmpty());
}

TEST_F(Racing, PaysWhoClosesItBeforeTheyCollect)
{
    Join();
    Finish();
    // Closes the window instead of collecting. Which one comes next is left open, and the prize
    // has to arrive either way.
    player->Press("Close");
    player->WaitFor([&] { return player->Sees("Race again!") || player->Sees("Collect"); });
    player->Wait(1);
    player->Press("Close");
    CloseAll();
    EXPECT_EQ(PrizesWon(), 1);
    EXPECT_FALSE(Race().IsJoinedRaceEvent());
    EXPECT_THAT(player->errors, testing::IsEmpty());
}

TEST_F(Racing, EndsOnceWhileItIsLookedAt)
{
    Join();
    WinLevels(7);
    // The race runs out of time while its window is open, which then has to turn into the one with
    // the prize.
    Pass(36);
    player->WaitFor([&] { return player->Sees("Collect"); });
    auto& prize = player->Get<RaceEventMainPopupPresenter>().View()->Rewards();
    auto countRewards = [&] { return prize.Object().GetAllInChildren<TasksProgressionRewardItemView>().size(); };
    auto rewards = countRewards();
    player->Get<RaceEventCompetitionController>().GetCompetitors();
    // More than a minute of updates, after one more look at the rivals: neither may add the
    // rewards to the list again.
    player->Wait(70);
    EXPECT_EQ(countRewards(), rewards);
    EXPECT_EQ(rewards, Race().LastJoinedEventConfig().GoodsOf(Race().UserRank()).size());
    player->Press("Collect");
    CloseAll();
    EXPECT_FALSE(Race().IsJoinedRaceEvent());
    EXPECT_THAT(player->errors, testing::IsEmpty());
}

TEST_F(Racing, IsLostWithGrace)
{
    Join();
    player->Press("Close");
    CloseAll();
    // All others were faster.
    for (int i = 1; i <= 4; i++)
        player->Get<RaceEventCompetitorsModel>().SetProgress(i, 22);
    // Level 22 against the player's 21 is enough for all four to be ahead when the time is over.
    Pass(36);
    player->WaitFor([&] { return player->Get<UIFrame>().Windows().CurrentWindow(); });
    player->Wait(1);
    KeepPicture("is_over");
    // Nothing is pressed meanwhile: with no prize to collect, the race closes by itself.
    player->WaitFor([&] { return !Race().IsJoinedRaceEvent(); });
    player->Wait(1.5);
    KeepPicture("lost");
    player->Press("Continue");
    player->Wait(1.5);
    KeepPicture("end");
    CloseAll();
    EXPECT_FALSE(player->Get<UIFrame>().Windows().CurrentWindow());
    EXPECT_THAT(player->errors, testing::IsEmpty());
}

// The next race is on when they hear of the last.
TEST_F(Racing, InvitesWhoHasLostAgain)
{
    Join();
    // From Saturday to Thursday, past the end of the joined race and into the next.
    Pass(5 * 24);
    player->WaitFor([&] { return player->Sees("Race again!"); });
    player->Wait(1);
    KeepPicture("lost_and_next");
    // The old race is already closed before the player answers, so the invitation can lead
    // straight into the new one.
    EXPECT_FALSE(Race().IsJoinedRaceEvent());
    player->Press("Race again!");
    player->WaitFor([&] { return Race().IsJoinedRaceEvent(); });
    EXPECT_THAT(player->errors, testing::IsEmpty());
}

// A race needs levels that are still to be won.
TEST_F(Racing, InvitesNobodyWhoHasTooFewLevelsLeft)
{
    // The highest level the table still invites. After this race the player is beyond it, so no
    // other race may follow.
    int last = std::stoi(CellOf("race_event", "2026-01-02 10:00", "to_level"));
    Join(last);
    Finish();
    KillGame(); // as after a level, the tables are read anew
    Collect();
    player->Wait(4);
    KeepPicture("last");
    EXPECT_EQ(PrizesWon(), 1);
    EXPECT_FALSE(player->Sees("Race again!"));
    player->Press("Continue");
    player->Wait(1.5);
    KeepPicture("last_end");
    CloseAll();
    EXPECT_FALSE(Race().IsJoinedRaceEvent());
    // A fresh start has to come to the same answer, not just the window that was open.
    KillGame();
    CloseAll();
    EXPECT_FALSE(player->Get<ActiveRaceEventModel>().IsActive());
    EXPECT_THAT(player->errors, testing::IsEmpty());
}

// Whatever window is missing, the player goes on, and has what they won.
class RacingWithout : public Racing, public testing::WithParamInterface<const char*>
{
};
TEST_P(RacingWithout, StillEnds)
{
    // Spoiled before the lobby is entered, so the window is missing from the first time it is
    // needed.
    Spoil(GetParam());
    ComeHome();
    player->Wait(2);
    if (player->Sees("Join the race!"))
        player->Press("Join the race!");
    CloseAll();
    // Without the window that invites, there was nothing to press, so the race is joined directly
    // and the rest can still be tried.
    if (!Race().IsJoinedRaceEvent())
        Race().JoinEvent(player->Get<ActiveRaceEventModel>().ActiveEventId().value());
    CloseAll();
    Finish();
    KillGame();
    player->Wait(4);
    // Where the window with the prize is the missing one, there is no button, and the prize has to
    // be paid all the same.
    if (player->Sees("Collect"))
        player->Press("Collect");
    CloseAll();
    EXPECT_EQ(PrizesWon(), 1);
    EXPECT_FALSE(Race().IsJoinedRaceEvent());
    EXPECT_FALSE(player->Get<UIFrame>().Windows().CurrentWindow());
    // The race is won and the lobby still works: the next level can be opened.
    player->Press("LEVEL 29");
    player->Wait(1);
    EXPECT_TRUE(player->Sees("Play"));
}
// Each test is named after the window it goes without, so a failure tells which one it was.
INSTANTIATE_TEST_SUITE_P(A, RacingWithout,
                         testing::Values("RaceEventIntroPopup", "RaceEventMainPopup", "RaceEventWinPopup",
                                         "RaceEventPreLevelPanel", "RaceEventTopPanel"),
                         [](auto& window) { return std::string(window.param); });

TEST_F(Racing, IsOverAlsoForWhoDoesNotHearOfIt)
{
    Spoil("RaceEventLosePopup");
    Spoil("RaceEventEndPopup");
    Join();
    player->Press("Close");
    CloseAll();
    Pass(36);
    CloseAll();
    EXPECT_FALSE(Race().IsJoinedRaceEvent());
    // The icon may not get in the way once the race is over: the level has to open right after it
    // was pressed.
    PressIcon();
    player->Press("LEVEL 21");
    player->Wait(1);
    EXPECT_TRUE(player->Sees("Play"));
}

TEST_F(Racing, CanBeJoinedBeforeALevelAndWarnsWhoGivesOneUp)
{
    ComeHome();
    player->Wait(1);
    // Turns down the first invitation, so that the one before a level is what leads into the race.
    player->Press("Close");
    CloseAll();
    player->OpenLevelPopup();
    player->Wait(1);
    KeepPicture("invites_before_level");
    player->Press("Join");
    player->WaitFor([&] { return Race().IsJoinedRaceEvent(); });
    player->Wait(2);
    player->Press("Close");
    CloseAll();
    player->OpenLevelPopup();
    player->Press("Play");
    player->WaitForTurn();
    player->Shoot({3, 0});
    player->WaitForTurn();
    player->Press("LevelSettingsButton(Clone)");
    player->Press("Leave level");
    player->Wait(1);
    player->DoubleClick("Leave");
    player->Wait(1);
    ASSERT_TRUE(player->IsInLevel()) << "a double click is one press, and the warning is to be read";
    KeepPicture("warns");
    player->Press("Play on");
    player->Wait(1);
    // The moves are taken away down to the last, and that one is fired, so the window for a player
    // without moves opens in the usual way.
    while (player->ShotsLeft() > 1)
        player->Get<BubbleLevelModel>().DecrementShotsLeft();
    player->Shoot({4.8f, -4});
    player->WaitFor([&] { return player->Get<OutOfMovesWindowPresenter>().IsWindowOpen(); });
    player->Wait(1);
    // Giving up in that window brings the warning about the race.
    player->Press("Close");
    player->Wait(1);
    KeepPicture("warns_without_moves");
    auto& warning = player->Get<MightFallBehindRaceEventTooltipPresenter>();
    EXPECT_TRUE(warning.ShouldShow());
    // Three days later the race has ended, so the same presenter has nothing left to warn of,
    // although the level is still open.
    Pass(3 * 24);
    EXPECT_FALSE(warning.ShouldShow()) << "the race is over";
    EXPECT_THAT(player->errors, testing::IsEmpty());
}
}
}
