/*
 * Checks when a life is taken, that it is taken only once even if the game is killed, and how new
 * ones are bought. Most tests share a fixture with a player in level 2, whose helpers start the
 * level from the lobby, kill the game and read the lives. Coins are set to known sums first, so
 * that the price of 900 can be followed to the balance that remains.
 */
#include "economy/lives/refill_lives_window_presenter.h"
#include "foundation/time/date_time_provider.h"
#include "level/records/failed_levels_model.h"
#include "round/level_failed/level_failed_window_controller.h"
#include "tests/play/player.h"

#include <gmock/gmock.h>

namespace velmora
{
namespace
{
// Somebody with five lives, in their second level.
class PlayingForLives : public testing::Test
{
protected:
    // GoogleTest builds a new fixture for each test, so lives and coins changed in one don't reach
    // the next.
    PlayingForLives() { player.WaitForTurn(); }

    void KillGame()
    {
        player.KillAndRestartGame();
        player.WaitForLobby();
        // The lives are read right after this, and the restarted game needs some frames to settle
        // what the killed one left behind.
        player.Wait(0.5);
    }
    // Works only from the lobby, and only while level 2 isn't won, since the button is found by
    // its caption.
    void Play()
    {
        player.Press("LEVEL 2");
        player.Press("Play");
        player.WaitForTurn();
    }
    int Lives() { return player.Get<ILivesModel>().UserLives(); }

    Player player{2};
};

TEST_F(PlayingForLives, ALevelThatIsLeftCostsOneLifeFromTheFirstShotOn)
{
    // No shot has been fired yet, so leaving is free.
    player.GoHome();
    EXPECT_EQ(Lives(), 5);
    Play();
    player.Shoot({3, 0});
    EXPECT_EQ(Lives(), 5) << "it can still be won";
    player.GoHome();
    EXPECT_EQ(Lives(), 4);

    player.Get<ILivesModel>().MakeLivesUnlimited(TimeSpan::FromHours(1.5));
    player.Wait(0.5);
    player.KeepPicture("lives_unlimited");
    Play();
    player.Shoot({3, 0});
    player.GoHome();
    // The count stood at 4 before. While lives are unlimited it has to read 5, even after leaving
    // a level that was shot at.
    EXPECT_EQ(Lives(), 5);
    EXPECT_THAT(player.errors, testing::IsEmpty());
}

TEST_F(PlayingForLives, AKilledGameCostsItsLifeOnce)
{
    player.GoHome();
    // The first round goes from 5 lives to 4, the second from 4 to 3. In each, a second kill
    // without a new shot must change nothing.
    for (int left : {4, 3})
    {
        Play();
        auto shotAt = DateTimeProvider::Instance->Now();
        player.Shoot({3, 0});
        player.Wait(1);
        KillGame();
        EXPECT_EQ(Lives(), left);
        // The life has to be dated from the shot, not from the restart, which comes at least a
        // second later. This is checked for the first life lost only.
        if (left == 4)
            EXPECT_LT(std::abs((*player.Get<IRefillLivesModel>().LifeSpendLastTime() - shotAt).TotalSeconds()), 1);
        KillGame();
        EXPECT_EQ(Lives(), left) << "it was taken already";
        // One fail for each life lost: 5 - 4 = 1, then 5 - 3 = 2.
        EXPECT_EQ(player.Get<FailedLevelsModel>().FailsCount(), 5 - left);
    }
    player.KeepPicture("lives_lobby");
    EXPECT_THAT(player.errors, testing::IsEmpty());
}

TEST_F(PlayingForLives, WhatOnlyANewerGameUnderstandsCostsNothingElse)
{
    player.GoHome();
    auto& saved = player.Get<IPlayerPrefsRepository>();
    // Two saved actions are written by hand. Type 99 is unknown to this game, while the one after
    // it takes a life and must still be carried out.
    saved.SetInt("ReliableActionsStorage_v2__ActionsCount", 2);
    saved.SetInt("ReliableActionsStorage_v2__Action0__Type", 99);
    saved.SetInt("ReliableActionsStorage_v2__Action1__Type", 1);
    saved.SetInt("ReliableActionsStorage_v2__Action1__DecreaseValue", 1);
    saved.SetDateTime("ReliableActionsStorage_v2__Action1__LifeSpendTime", DateTimeProvider::Instance->Now());
    player.Wait(0.1);
    // After two restarts there must be one life less, 5 - 1 = 4, and one error: neither action may
    // come up again the second time.
    for (int i = 0; i < 2; i++)
        KillGame();
    EXPECT_EQ(Lives(), 4);
    EXPECT_THAT(player.errors, testing::ElementsAre(testing::HasSubstr("A saved action can't be read")));
}

TEST_F(PlayingForLives, TheLastLifeGoesWithALostLevelAndTheNextTryNeedsAnother)
{
    player.Get<ILivesModel>().SetUserLives(1);
    // Adds the difference to reach exactly 1000, whatever the player had.
    player.Get<IUserModel>().AddUserCoins(1000 - player.Get<IUserModel>().UserCoins());
    player.PlayUntilTheEnd([&] { player.Shoot({4.8f, -4}); });
    EXPECT_EQ(Lives(), 0);
    player.Press("Try again");
    player.Wait(1);
    player.KeepPicture("lives_refill_in_level");
    player.Press("Close");
    player.Wait(1);
    player.Press("Try again");
    // Pressing the price buys the refill: 1000 - 900 leaves the 100 checked below.
    player.Press("900");
    player.Press("Play");
    player.Wait(1);
    player.WaitForTurn();
    EXPECT_EQ(Lives(), 5);
    EXPECT_EQ(player.Get<IUserModel>().UserCoins(), 100);
    EXPECT_THAT(player.errors, testing::IsEmpty());
}

// The offer is still on its way out. Else no window would be left, and no way out of the level.
TEST_F(PlayingForLives, WhoTriesAgainRightAfterAllIsOfferedSomeAgain)
{
    player.Get<ILivesModel>().SetUserLives(1);
    player.PlayUntilTheEnd([&] { player.Shoot({4.8f, -4}); });
    player.Press("Try again");
    player.Wait(1);
    player.Press("Close");
    // There is no wait after "Close" on purpose, as the offer must still be closing when this
    // press comes.
    player.Press(player.Get<LevelFailedWindowController>().View()->OkButton()->Object());
    player.Wait(1);
    EXPECT_TRUE(player.Get<RefillLivesWindowPresenter>().IsWindowOpen());
    EXPECT_THAT(player.errors, testing::IsEmpty());
}

// The offer's price comes up just where the finger is.
TEST(HardLevels, WhoHammersOnTryAgainBuysNoLives)
{
    Player player{22};
    player.WaitForTurn();
    player.Get<ILivesModel>().SetUserLives(1);
    int coins = player.Get<IUserModel>().UserCoins();
    player.PlayUntilTheEnd([&] { player.Shoot({4.8f, -4}); });
    player.Wait(1);
    // Six presses on one spot go on while the offer opens over the button. Unchanged coins show
    // that none of them bought anything.
    player.Hammer(player.Get<LevelFailedWindowController>().View()->OkButton()->Object(), 6);
    player.Wait(1);
    EXPECT_TRUE(player.Get<RefillLivesWindowPresenter>().IsWindowOpen());
    EXPECT_EQ(player.Get<IUserModel>().UserCoins(), coins);
}

TEST_F(PlayingForLives, WhoHasNoneIsOfferedSome)
{
    player.GoHome();
    // Taking away the whole balance leaves 0, so the price can't be paid at first.
    player.Get<IUserModel>().AddUserCoins(-player.Get<IUserModel>().UserCoins());
    player.Get<ILivesModel>().SetUserLives(0);
    player.Press("LEVEL 2");
    player.Press("Play");
    player.Wait(1);
    player.KeepPicture("lives_refill");
    player.Press("900");
    player.Press("1.99 USD");
    player.Press("Approve");
    player.Press("Great!");
    player.Wait(1);
    EXPECT_EQ(Lives(), 0) << "these were only coins";
    // The first press of the price only led to the coins. This one pays: 0 + 1000 - 900 = 100, so
    // the pack must have brought 1000.
    player.Press("900");
    player.Wait(1);
    player.KeepPicture("lives_full");
    EXPECT_EQ(Lives(), 5);
    EXPECT_EQ(player.Get<IUserModel>().UserCoins(), 100);
    player.Press("Play");
    player.WaitForTurn();
    EXPECT_THAT(player.errors, testing::IsEmpty());
}
}
}
