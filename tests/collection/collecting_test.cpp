/*
 * Follows a player through the collection event, from its intro to stage gifts, grand prize and
 * the end of its time, and checks that the coins are paid exactly once. A level leaves its bubbles
 * in CollectedFromLevel; the lobby later moves them to CollectedTotal, shows the bar filling and
 * offers a gift for the stages reached. The tests set these counts directly, kill the game at
 * chosen moments, spoil windows or move the clock, then compare both counts and the coins.
 * Parameterized fixtures run the same course for both kinds of event and for several spoiled
 * windows.
 */
#include "collection/level/will_lose_collected_bubbles_tooltip.h"
#include "collection/lobby/collection_event_controller.h"
#include "round/level_intro/level_intro_presenter.h"
#include "tests/play/on_a_day.h"

#include <gmock/gmock.h>

namespace velmora
{
namespace
{
// Somebody who plays the real game while bubbles are collected, in the first or the second week of the table.
class Collecting : public OnADay
{
protected:
    // Noon of 3 January 2026 lies in the first event, and CollectRoses moves to 13 January, into
    // the second. The features of the event are named here so that it is on in each test.
    Collecting()
        : OnADay({2026, 1, 3, 12}, {FeatureType::CollectionEvent, FeatureType::CollectionEventIndication})
    {
    }

    // For Veze, and not for the party.
    void CollectRoses() { clock.GoTo({2026, 1, 13, 12}); }
    // Comes home with so much more.
    void ComeHomeWith(int collected)
    {
        // Writes the count as a won level would leave it, so that the lobby finds it waiting after
        // the restart.
        Event().SetCollectedFromLevel(collected);
        KillGame();
    }
    // One shot: three red bubbles pop, and two blue ones fall.
    void WinLevel()
    {
        // Only the third weight isn't 0, so the bubble to shoot matches the two 2s above and makes
        // a group of three. Recolouring is off to keep the outcome the same on each run.
        player->BeginLevel(R"({"shotsCount": 12, "IsRecolorEnabled": false, "bubbles": ",,,,2,2,,,,,,,,0,,,,,,,,,,0",
            "buckets": [{"shotsCount": -1, "weights": [0, 0, 1]}], "goals": [{"LevelGoalType": "CleaAllBubbles"}]})");
        player->Shoot({1, 6.2f});
        player->WaitFor([&] { return Event().CollectedFromLevel() > 0; });
    }
    void WaitForGift()
    {
        // The button can be seen while its window is still opening, so a further second passes
        // before anybody presses it.
        player->WaitFor([&] { return player->Sees("Collect"); });
        player->Wait(1);
    }
    void PressBar() { player->Press(player->Get<CollectionEventProgressPresenter>().View()->PanelButton()->Object()); }
    // Counted from what a new player owns, so it is a sum over the whole test and not the last
    // payment.
    int CoinsWon() { return player->Get<IUserModel>().UserCoins() - UserModelDefaultValues::Coins; }
    bool CanPlay()
    {
        // Closes whatever is open first, so a false answer means that the lobby no longer lets the
        // player start a level.
        CloseAll();
        player->OpenLevelPopup();
        player->Wait(1);
        return player->Get<LevelIntroPresenter>().IsWindowOpen();
    }
    // Asked of the player on each call, so no test needs to keep a reference across KillGame.
    CollectionEventModel& Event() { return player->Get<CollectionEventModel>(); }
    void KeepPicture(const std::string& name) { player->KeepPicture("collection_" + name); }
};

// Each kind of event, as players see it from its first day to the grand prize.
class CollectingEach : public Collecting, public testing::WithParamInterface<bool>
{
};
TEST_P(CollectingEach, LeadsToTheGrandPrize)
{
    std::string kind = GetParam() ? "veze_" : "";
    if (GetParam())
        CollectRoses();
    ComeHome();
    player->WaitFor([&] { return player->Sees("Let's go!"); });
    player->Wait(1);
    KeepPicture(kind + "intro");
    player->Press("Let's go!");
    CloseAll();
    KeepPicture(kind + "lobby");
    PressBar();
    player->Wait(1);
    KeepPicture(kind + "steps");
    player->Press("Info");
    player->Wait(1);
    KeepPicture(kind + "rules");
    player->Press("Got it!");
    player->Wait(1);
    player->Press("Continue");
    player->Wait(1);

    WinLevel();
    // Roses count the three red bubbles that popped. The other event counts the two that fell and
    // the 12 - 1 = 11 shots that are left.
    EXPECT_EQ(Event().CollectedFromLevel(), GetParam() ? 3 : 2 + 11) << "what fell, and the shots that are left";
    player->Wait(1.8);
    KeepPicture(kind + "won");
    KillGame();
    CloseAll();
    EXPECT_EQ(Event().CollectedTotal(), GetParam() ? 3 : 13);
    // Whatever has been paid so far is taken as the base, so that the sums below hold only the
    // event's own gifts.
    int before = CoinsWon();

    // Together with the bubbles from the level this makes 113 or 103, enough for the first gift of
    // 50 but not for the second.
    ComeHomeWith(100);
    player->Wait(0.7);
    KeepPicture(kind + "arrives");
    player->Wait(1.2);
    KeepPicture(kind + "fills");
    WaitForGift();
    KeepPicture(kind + "rewards");
    player->Press("Collect");
    CloseAll();
    PressBar();
    player->Wait(1);
    KeepPicture(kind + "steps_later");
    player->Press("Continue");
    EXPECT_EQ(CoinsWon(), before + 50);

    // Far more than the event needs, so two gifts follow one another: 150 for the stages still
    // open, then the grand prize of 500 in a window of its own.
    ComeHomeWith(5000);
    WaitForGift();
    player->Press("Collect");
    player->Wait(2);
    WaitForGift();
    KeepPicture(kind + "grand_prize");
    player->Press("Collect");
    CloseAll();
    KeepPicture(kind + "over");
    EXPECT_EQ(CoinsWon(), before + 50 + 150 + 500);
    EXPECT_TRUE(Event().EventFinishedAndRewardsCollected());
    // A restart after the grand prize must not pay anything again.
    KillGame();
    CloseAll();
    EXPECT_EQ(CoinsWon(), before + 50 + 150 + 500);
    EXPECT_THAT(player->errors, testing::IsEmpty());
}
INSTANTIATE_TEST_SUITE_P(Kind, CollectingEach, testing::Values(false, true),
                         [](auto& isRed) { return isRed.param ? "Roses" : "AllBubbles"; });

// Both windows have the same bar.
TEST_F(Collecting, OpensItsStagesWhileTheIntroStillLeaves)
{
    ComeHome();
    player->WaitFor([&] { return player->Sees("Let's go!"); });
    player->Wait(1);
    player->Press("Let's go!");
    // Clicked through the presenter and without waiting, so that the stages open while the intro
    // is still closing. The intro must not take the bar away from the window that opens.
    player->Get<CollectionEventProgressPresenter>().PanelButtonClicked(true);
    player->Wait(1);
    auto& steps = player->Get<CollectionStepsPresenter>();
    ASSERT_TRUE(steps.IsWindowOpen());
    EXPECT_TRUE(steps.ViewSceneObject().GetInChildren<CollectionEventProgressPanel>());
    EXPECT_THAT(player->errors, testing::IsEmpty());
}

// At each moment from the win to the grand prize: nothing is lost, and nothing comes twice.
TEST_F(Collecting, OutlivesTheEndOfTheProgram)
{
    ComeHome();
    CloseAll();
    // Left as a level would leave it, and then the game is killed before the lobby and at several
    // moments of the animation.
    Event().SetCollectedFromLevel(100);
    for (double moment : {0.1, 0.7, 1.5, 3.0})
    {
        KillGame();
        player->Wait(moment);
        // The bubbles move from one count to the other, so only their sum has to stay 100,
        // wherever the move was cut off. No coins come before Collect is pressed.
        EXPECT_EQ(Event().CollectedTotal() + Event().CollectedFromLevel(), 100) << moment;
        EXPECT_EQ(CoinsWon(), 0) << moment;
    }
    KillGame();
    WaitForGift();
    // A gift that was shown but not taken is offered again after a restart.
    KillGame();
    WaitForGift();
    player->Press("Collect");
    // The game dies 0.1 after the press, while the coins may still be flying, so the payment must
    // have been saved by then.
    player->Wait(0.1);
    KillGame();
    CloseAll();
    EXPECT_EQ(Event().CollectedTotal(), 100);
    EXPECT_EQ(CoinsWon(), 50);

    // The grand prize needs 955, and this is one short of it. Setting the total directly pays
    // nothing, so the one bubble from the level is what brings the prize.
    Event().SetCollectedTotal(954);
    ComeHomeWith(1);
    WaitForGift();
    KillGame();
    WaitForGift();
    // Closing the window of the grand prize doesn't take it: the coins stay at 50, and the bar
    // offers it again.
    player->Press("Close");
    CloseAll();
    EXPECT_EQ(CoinsWon(), 50);
    PressBar();
    WaitForGift();
    player->Press("Collect");
    player->Wait(0.1);
    KillGame();
    CloseAll();
    EXPECT_EQ(CoinsWon(), 550);
    EXPECT_TRUE(CanPlay());
    EXPECT_THAT(player->errors, testing::IsEmpty());
}

// Whatever is missing, the stages are paid, and the player goes on.
class CollectingWithout : public Collecting, public testing::WithParamInterface<const char*>
{
};
TEST_P(CollectingWithout, StillPays)
{
    Spoil(GetParam());
    ComeHome();
    CloseAll();
    ComeHomeWith(30);
    // A fixed wait instead of WaitForGift, because the spoiled window may be the very one with the
    // button. The 50 have to arrive with or without a press.
    player->Wait(4);
    if (player->Sees("Collect"))
        player->Press("Collect");
    CloseAll();
    EXPECT_EQ(Event().CollectedTotal(), 30);
    EXPECT_EQ(CoinsWon(), 50);
    EXPECT_TRUE(CanPlay());
}
// Each name is spoiled in a run of its own and also serves as the name of that run.
INSTANTIATE_TEST_SUITE_P(A, CollectingWithout,
                         testing::Values("CollectionEventIntroPopup", "CollectionEventProgressPanel",
                                         "CollectionEventPopupProgressPanel", "CollectionEventRewardPopup"),
                         [](auto& window) { return std::string(window.param); });

// Whoever listens, and fails.
TEST_F(Collecting, OutlivesErrors)
{
    // Takes any arguments, so the same lambda fits events of different signatures.
    auto fail = [](auto&&...) { throw std::runtime_error("Somebody fails"); };
    ComeHome();
    CloseAll();
    // The listeners are added after the restart, to the objects of the game that now runs. With
    // 954 the stages worth 50 + 150 are reached, and the grand prize is one bubble away.
    ComeHomeWith(954);
    auto& popups = player->Get<CollectionEventPopups>();
    auto& bar = player->Get<CollectionEventProgressPresenter>();
    for (auto* event : {&Event().ProgressCommitted, &Event().RaceEventFinishing, &Event().EventFinished,
                        &bar.PanelOpening, &bar.PanelOpened, &bar.PanelClosing, &bar.PanelClosed})
        event->Add(this, fail);
    bar.StageCompleted.Add(this, fail);
    for (IUIFrameWindowPresenter* popup :
         std::initializer_list<IUIFrameWindowPresenter*>{&popups.Reward, &popups.Congrats})
        for (auto* event : {&popup->WindowInstantiated, &popup->WindowOpening, &popup->WindowOpened,
                            &popup->WindowClosing, &popup->WindowClosed})
            event->Add(this, fail);
    player->WaitFor([&] { return player->Sees("Collect"); });
    player->Press("Collect");
    CloseAll();
    EXPECT_EQ(CoinsWon(), 200);
    // The last bubble adds 500 to the 200, although each window and the bar still have listeners
    // that throw.
    Event().SetCollectedTotal(955);
    PressBar();
    player->WaitFor([&] { return player->Sees("Collect"); });
    player->Press("Collect");
    CloseAll();
    EXPECT_EQ(CoinsWon(), 700);
    EXPECT_TRUE(Event().EventFinishedAndRewardsCollected());
    EXPECT_TRUE(CanPlay());
}

TEST_F(Collecting, KeepsThePrizeForWhoCanNotSeeIt)
{
    Spoil("CollectionEventCongratsPopup");
    ComeHome();
    CloseAll();
    // Enough for the grand prize. Unlike the stage gifts, which are paid even without their
    // window, it stays unpaid and the event unfinished.
    Event().SetCollectedTotal(955);
    KillGame();
    CloseAll();
    EXPECT_FALSE(Event().EventFinishedAndRewardsCollected());
    EXPECT_EQ(CoinsWon(), 0);
    EXPECT_TRUE(CanPlay());
}

// The time runs out in the lobby. Then the next event begins.
TEST_F(Collecting, PaysCoinsOnceWhenTheTimeIsOver)
{
    ComeHome();
    CloseAll();
    ComeHomeWith(10);
    CloseAll();
    // The column is pushed down to make room for the bar, and down is negative here. 0 means that
    // the bar takes no room.
    auto roomAboveIcons = [this]
    { return -player->Get<TopIconColumnLeftPresenter>().View()->Object().AnchoredPosition().y; };
    EXPECT_GT(roomAboveIcons(), 200);
    // The clock passes the end of the event while the lobby stays open, so the game has to notice
    // it without a restart.
    Pass(24 * 5);
    player->Wait(2);
    KeepPicture("time_over");
    PressBar();
    WaitForGift();
    KeepPicture("end");
    // The gift for the end is paid on Close as well as on Collect, unlike the grand prize, which
    // waits until it is collected.
    player->Press("Close");
    CloseAll();
    EXPECT_EQ(CoinsWon(), 100) << "however it was closed";
    EXPECT_FALSE(Event().IsJoinedEvent());
    EXPECT_EQ(roomAboveIcons(), 0);
    KillGame();
    CloseAll();
    EXPECT_EQ(CoinsWon(), 100);
    // The settings are open when the next event begins, so its intro has to wait until they are
    // closed.
    player->Press("Settings");
    CollectRoses();
    player->Wait(3);
    EXPECT_FALSE(player->Sees("Let's go!")) << "it doesn't come over what the player looks at";
    player->Press("Close");
    player->Wait(1);
    KeepPicture("next");
    player->Press("Let's go!");
    player->Wait(1);
    EXPECT_GT(roomAboveIcons(), 200);
    EXPECT_TRUE(Event().IsJoinedEvent());
    EXPECT_EQ(Event().CollectedTotal(), 0);
    auto bar = player->Get<CollectionEventProgressPresenter>().View();
    ASSERT_TRUE(bar);
    EXPECT_TRUE(bar->Object().IsChildOf(player->Get<LobbyScreensPresenter>().View()->Object()))
        << "it moves with the room";
    // Set directly, so no stage is paid on the way, and the end of this event adds its own 100 to
    // the first 100.
    Event().SetCollectedTotal(200);
    Pass(24 * 5);
    player->Wait(2);
    PressBar();
    WaitForGift();
    KeepPicture("veze_end");
    player->Press("Collect");
    CloseAll();
    EXPECT_EQ(CoinsWon(), 200);
    EXPECT_THAT(player->errors, testing::IsEmpty());
}

// The last level was won in time. When the player comes back, the next event is on already.
TEST_F(Collecting, SettlesOvernightAndGoesOnWithTheNext)
{
    ComeHome();
    CloseAll();
    Event().SetCollectedFromLevel(30);
    CollectRoses();
    KillGame();
    player->Press("Close"); // the gift of the new day
    player->Wait(1);
    // First the 50 for the stage that 30 bubbles reach, then 100 for the end of the old event,
    // which makes 150.
    for (int coins : {50, 150})
    {
        WaitForGift();
        player->Press("Collect");
        player->Wait(2);
        EXPECT_EQ(CoinsWon(), coins);
    }
    Pass(0.01);
    player->Wait(2);
    // The new event is joined after the old one is settled, and begins at 0 without the 30.
    EXPECT_TRUE(Event().IsJoinedEvent() && Event().IsLastJoinedEventActive());
    EXPECT_EQ(Event().CollectedTotal(), 0);
    EXPECT_TRUE(player->Get<CollectionEventProgressPresenter>().View());
    EXPECT_THAT(player->errors, testing::IsEmpty());
}

TEST_F(Collecting, KeepsWhatWasNotShownYet)
{
    ComeHome();
    CloseAll();
    Event().SetCollectedFromLevel(20);
    // The player looks at another screen of the lobby, so the queued progress has no bar to show
    // and must leave the 20 where they are.
    Forget(player->Get<LobbyScreensPresenter>().ChangeContainerAsync(LobbyScreenIds::Tournaments, 0));
    auto& progress = player->Get<CollectionEventLobbyProgressController>();
    // The lambda refers to locals of this test, so the wait below has to be long enough for the
    // queue to run it.
    player->Get<LobbyInitializedActionsQueue>().Enqueue([&](auto token)
                                                        { return progress.OnLobbyInitializedQueued(token); }, 0);
    player->Wait(20);
    EXPECT_EQ(Event().CollectedFromLevel(), 20) << "the bar is in the room, and the player isn't";
    // Starting a level moves the waiting bubbles to the total without any animation.
    player->BeginLevel(R"({"shotsCount": 9, "bubbles": "1,1,2,2",
        "goals": [{"LevelGoalType": "CleaAllBubbles"}]})");
    EXPECT_EQ(Event().CollectedTotal(), 20) << "who leaves the lobby at once has it all the same";
    EXPECT_EQ(Event().CollectedFromLevel(), 0);
    EXPECT_THAT(player->errors, testing::IsEmpty());
}

TEST_F(Collecting, LeavesAnEventThatTheTableForgot)
{
    ComeHome();
    CloseAll();
    Event().SetCollectedTotal(40);
    // An event is known by the ticks of a date, and the table has none for this one. The 40
    // bubbles are dropped unpaid, and the current event is joined instead.
    Event().SetLastJoinedEventId(DateTime(2025, 1, 1).Ticks());
    KillGame();
    CloseAll();
    EXPECT_EQ(Event().CollectedTotal(), 0);
    EXPECT_TRUE(Event().IsLastJoinedEventActive()) << "the one that is on";
    EXPECT_EQ(CoinsWon(), 0);
    EXPECT_TRUE(CanPlay());
}

TEST_F(Collecting, WarnsWhoGivesUpALevel)
{
    CollectRoses();
    ComeHome();
    CloseAll();
    EXPECT_TRUE(CanPlay());
    player->Press("Play");
    player->WaitForTurn();
    // Counts during the level itself, before anything is handed to CollectedFromLevel.
    auto& collected = player->Get<CollectionEventRuntimeModel>();
    // The board isn't fixed here, so up to nine aimed shots are made until one collects something.
    // After each, up to 30 * 0.05 = 1.5 seconds are left for the bubbles to pop.
    for (int shot = 0; shot < 9 && collected.Collected() == 0; shot++)
    {
        player->WaitForTurn();
        player->AimWell();
        player->Release();
        for (int i = 0; i < 30 && collected.Collected() == 0; i++)
            player->Wait(0.05);
    }
    player->Wait(0.3);
    KeepPicture("marks");
    player->WaitForTurn();
    player->Press("LevelSettingsButton(Clone)");
    player->Press("Leave level");
    player->Wait(1);
    // The first Leave brings up the warning about the collected bubbles, and only the second one
    // really goes to the lobby.
    player->Press("Leave");
    player->Wait(1);
    KeepPicture("warns");
    EXPECT_TRUE(player->Get<WillLoseCollectedBubblesTooltipPresenter>().View());
    player->Press("Leave");
    player->WaitForLobby();
    // Bubbles from a level that was given up don't count.
    EXPECT_EQ(Event().CollectedFromLevel(), 0);
    EXPECT_THAT(player->errors, testing::IsEmpty());
}
}
}
