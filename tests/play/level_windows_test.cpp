/*
 * Plays levels to a win or a loss and looks at the windows and animations around them: the level
 * popup, the cheering, the failed window and the way on from each. Some tests replace the level
 * with a small one written as JSON, so that a single shot decides it. Others spoil the content or
 * kill the game, and check that level, stars and coins come out right all the same. Many also keep
 * pictures of the windows on the way.
 */
#include "account/user_model.h"
#include "engine/animation/animator.h"
#include "engine/outside/files.h"
#include "level/records/win_streak_model.h"
#include "round/indication/level_popup_indication_panel.h"
#include "round/level_failed/level_failed_window_controller.h"
#include "round/win_streak/win_streak_status_panel.h"
#include "shooting/view/shooter_face.h"
#include "tests/play/player.h"

#include <gmock/gmock.h>

#include <algorithm>

namespace velmora
{
namespace
{
TEST(LevelWindows, CelebrateAWin)
{
    Player player(1);
    player.WaitForTurn();
    // Once the last bubble is gone no further turn need come, so the wait inside ends on an empty
    // field too. The loop also stops if the game no longer gives a turn.
    while (player.CountBubbles() > 0 && player.IsTurn())
    {
        player.ShootWell();
        player.WaitFor([&] { return player.IsTurn() || player.CountBubbles() == 0; });
    }
    for (int i = 0; i < 6; i++)
    {
        player.Wait(1);
        player.KeepPicture(fmt::format("win_{}", i));
    }
    player.Press("Continue");
    for (int i = 0; i < 3; i++)
    {
        player.Wait(0.4);
        player.KeepPicture(fmt::format("win_end_{}", i));
    }
    EXPECT_THAT(player.errors, testing::IsEmpty());
}

// The shots that are left are fired in joy; the narrowest win isn't the poorest.
TEST(LevelWindows, CheerHoweverManyShotsAreLeft)
{
    // One shot has to win this level. With 4 shots there are 3 left to fire afterwards, with 1
    // there are none, and that win has an animation of its own.
    for (int shots : {4, 1})
    {
        Player player(1);
        player.WaitForTurn();
        // The text goes through fmt::format, so doubled braces stand for plain ones in the JSON
        // and the single pair takes the number of shots.
        player.BeginLevel(fmt::format(R"({{"shotsCount": {}, "IsRecolorEnabled": false, "bubbles": "2,2,2,2",
            "buckets": [{{"shotsCount": -1, "weights": [0, 0, 1]}}], "goals": [{{"LevelGoalType": "CleaAllBubbles"}}]}})",
                                      shots));
        // Looks at the newest scene anew on each call, so it can be asked again and again while
        // waiting for an animation to turn up among the root objects.
        auto sees = [](const char* name)
        { return std::ranges::any_of(Scene::Newest().Roots(), [&](auto& root) { return root->Name() == name; }); };
        player.Shoot({-3.5f, 6});
        player.WaitFor([&] { return sees("LevelCompleteAnimation(Clone)") || sees("LastShotWin(Clone)"); });
        // Waiting for either animation and only then checking which one came makes a wrong one
        // fail here, not in an endless wait.
        EXPECT_EQ(sees("LastShotWin(Clone)"), shots == 1);
        player.Wait(0.5);
        EXPECT_EQ(Scene::Newest().FindFirst<ShooterFace>()->Object().Get<Animator>()->CurrentState(), "Cheer");
        player.KeepPicture(fmt::format("cheer_{}", shots));
        player.Press("Continue");
        EXPECT_THAT(player.errors, testing::IsEmpty());
    }
}

// Nothing that only decorates a level is needed to play and win it.
TEST(LevelWindows, LeadOnFromAWinThatCantBeShown)
{
    // Declared before the player and so destroyed after it: the folder object lasts as long as the
    // game that reads from it.
    TemporaryFolder content;
    // A lone opening brace isn't valid JSON, so none of these templates can be read. That is bound
    // to cause errors, so this test checks only where the player ends up and what they earned.
    WriteFolder(content.Path() / "templates", {{"BoosterJar.json", "{"},
                                               {"BubbleDrop.json", "{"},
                                               {"LevelCompleteAnimation.json", "{"},
                                               {"BottomPanel.json", "{"},
                                               {"StarsBalanceToastPopup.json", "{"},
                                               {"CoinsGoal.json", "{"},
                                               {"StreakPot.json", "{"}});
    Player player(7, 7, content.Path());
    player.PlayUntilTheEnd([&] { player.ShootWell(); });
    player.Press("Continue");
    player.WaitForLobby();
    EXPECT_EQ(player.Get<IUserModel>().UserLevel(), 8);
    EXPECT_EQ(player.Get<IUserModel>().UserStars(), 1);
}

// The star and the coins are the player's as soon as the level is won, however late they are seen to arrive.
TEST(LevelWindows, LoseNothingWhenTheGameIsKilledOverThem)
{
    Player player(7);
    player.PlayUntilTheEnd([&] { player.ShootWell(); });
    player.Wait(1);
    // Used only up to the kill. After the restart the model is asked for again, as the game has
    // been started anew.
    auto& user = player.Get<IUserModel>();
    // The star counts as won but isn't shown yet, which is just the moment at which the kill has
    // to come.
    EXPECT_EQ(user.UserStarsVisible(), 0);
    int coins = user.UserCoins();
    EXPECT_GT(coins, 1000);
    player.KillAndRestartGame();
    player.WaitForLobby();
    EXPECT_EQ(player.Get<IUserModel>().UserLevel(), 8);
    EXPECT_EQ(player.Get<IUserModel>().UserStars(), 1);
    EXPECT_EQ(player.Get<IUserModel>().UserCoins(), coins);
    EXPECT_THAT(player.errors, testing::IsEmpty());
}

// Also when there is no picture for just these.
TEST(LevelWindows, SayWhatALostLevelAskedFor)
{
    Player player(1);
    player.WaitForTurn();
    // The field holds one each of the three kinds in the goal, and there is only one shot. Aimed
    // low to the right, it ends the level with the goal unmet.
    player.BeginLevel(R"({"shotsCount": 1, "bubbles": "2,20,89,2,1,21,1",
        "goals": [{"LevelGoalType": "CollectBubbles", "gridItemTypes": [20, 21, 89]}]})");
    player.PlayUntilTheEnd([&] { player.Shoot({4.8f, -4}); });
    player.Wait(2);
    player.KeepPicture("level_window_mixed_goal");
    player.Press("Try again");
    player.WaitForTurn();
    EXPECT_THAT(player.errors, testing::IsEmpty());
}

TEST(LevelWindows, TellWhichTryItIs)
{
    Player player(7);
    player.WaitForTurn();
    // Opens the panel for the given window and returns its label. Forget doesn't wait for the
    // task, so the second of waiting is what lets the panel open before its text is read.
    auto open = [&](IUIFrameWindowPresenter& window)
    {
        auto& panel = player.Get<LevelPopupIndicationPanelPresenter>();
        Forget(panel.InstantiateAndOpenPanelAsync(nullptr, &window));
        player.Wait(1);
        return panel.View()->LabelTextField().Text();
    };
    player.GoHome();
    player.Wait(1);
    player.OpenLevelPopup();
    EXPECT_EQ(open(player.Get<LevelIntroPresenter>()), "1ST TRY");
    player.KeepPicture("level_window_first_try");
    player.Press("Play");
    player.WaitForTurn();
    player.PlayUntilTheEnd([&] { player.Shoot({4.8f, -4}); });
    // The same panel, after a loss and for the failed window, has to show another label than on
    // the first try.
    EXPECT_EQ(open(player.Get<LevelFailedWindowController>()), "Beat lvl.");
    player.KeepPicture("level_window_next_try");
    EXPECT_THAT(player.errors, testing::IsEmpty());
}

// As full as they get.
TEST(LevelWindows, HaveRoomForAllThatTheyTell)
{
    Player player(12);
    player.WaitForTurn();
    // Set before the popup opens, so that it has a streak to show.
    player.Get<WinStreakModel>().SetStreak(2);
    player.GoHome();
    player.Wait(1);
    player.OpenLevelPopup();
    player.KeepPicture("level_window_full");
    player.Press(player.Get<WinStreakStatusPanelController>().View()->InfoButton().Object());
    player.Wait(1);
    player.KeepPicture("level_window_streak_info");
    player.Press("Got it!");
    // The info window needs a moment to go before the popup under it can be pressed.
    player.Wait(0.5);
    player.Press("Play");
    player.PlayUntilTheEnd([&] { player.Shoot({4.8f, -4}); });
    player.Wait(3);
    player.KeepPicture("level_window_full_lost");
    player.Press("Try again");
    player.WaitForTurn();
    EXPECT_THAT(player.errors, testing::IsEmpty());
}

TEST(LevelWindows, WarnOfAHardLevel)
{
    // Has to stand before the player, so that the feature is already on when the game starts.
    PlayersHave boosters{{FeatureType::PreLevelBoosters}};
    Player player(10);
    player.WaitForTurn();
    player.GoHome();
    player.Wait(1);
    player.OpenLevelPopup();
    player.KeepPicture("level_window_hard");
    // This one id reflects both things the test sets up: the boosters that are switched on and the
    // hard level 10.
    EXPECT_EQ(player.Get<LevelIntroPresenter>().WindowId(), "LevelIntroPopupBoosters_Hard");
    player.Press("Play");
    player.PlayUntilTheEnd([&] { player.Shoot({4.8f, -4}); });
    player.Wait(2);
    player.KeepPicture("level_window_hard_lost");
    EXPECT_THAT(player.errors, testing::IsEmpty());
}
}
}
