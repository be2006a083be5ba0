/*
 * Plays a level down to its last shot and checks what the offer of more moves does with the
 * presses that follow. The fixture brings each test to the open offer; the test then buys,
 * declines or clicks too fast, and compares shots, coins and open windows with what should be
 * left. Presses go through Player, while the expected state is read straight from the game's
 * models.
 */
#include "account/user_model.h"
#include "round/level_failed/level_failed_window_controller.h"
#include "round/more_moves/out_of_moves_window_presenter.h"
#include "tests/play/player.h"

#include <gmock/gmock.h>

namespace velmora
{
namespace
{
// Somebody who wastes all their shots.
class Losing : public testing::Test
{
protected:
    Losing()
    {
        player.WaitForTurn();
        // Stops at one, because the last shot has to be a real one: the window waited for below is
        // what comes of it.
        while (player.ShotsLeft() > 1)
            player.Get<BubbleLevelModel>().DecrementShotsLeft();
        player.Shoot({4.8f, -4});
        player.WaitFor([&] { return player.Get<OutOfMovesWindowPresenter>().IsWindowOpen(); });
    }
    Player player{2};
};

TEST_F(Losing, BuysMoreMovesAndGoesOn)
{
    player.Wait(1);
    player.KeepPicture("out_of_moves");
    player.Press("900");
    player.WaitForTurn();
    player.KeepPicture("more_moves");
    // None were left, so the five bought are all there is, and the next shot leaves four.
    EXPECT_EQ(player.ShotsLeft(), 5);
    EXPECT_EQ(player.Get<IUserModel>().UserCoins(), UserModelDefaultValues::Coins - 900);
    player.Shoot({4.8f, -4});
    player.WaitForTurn();
    EXPECT_EQ(player.ShotsLeft(), 4);
    EXPECT_THAT(player.errors, testing::IsEmpty());
}

TEST_F(Losing, NeitherBuysNorDeclinesWithAPressMeantForTheNextShot)
{
    auto& offer = player.Get<OutOfMovesWindowPresenter>();
    // Presses this soon after the window opened must count for nothing, neither on OK nor on
    // Close.
    player.Wait(0.2);
    player.Press(offer.View()->OkButton()->Object());
    player.Press(offer.View()->CloseButton()->Object());
    player.Wait(1);
    EXPECT_TRUE(offer.IsWindowOpen());
    EXPECT_EQ(player.Get<IUserModel>().UserCoins(), UserModelDefaultValues::Coins);
}

// The message closes over the offer.
TEST_F(Losing, BuysNothingWithTheSecondClickOfADoubleClick)
{
    player.Press("Plus");
    player.Press("4.99 USD");
    player.Press("Fail");
    player.DoubleClick("OK", 0.3);
    player.Wait(1);
    EXPECT_TRUE(player.Get<OutOfMovesWindowPresenter>().IsWindowOpen());
    EXPECT_EQ(player.Get<IUserModel>().UserCoins(), UserModelDefaultValues::Coins);
}

// The shop and the store's question come up with a button where the last one was.
TEST_F(Losing, BuysNoCoinsByHammeringOnThePrice)
{
    auto& user = player.Get<IUserModel>();
    // Brings the purse to exactly 100 whatever it held, which is too little for the price of 900.
    user.AddUserCoins(100 - user.UserCoins());
    player.Wait(1);
    player.Hammer(*player.Get<OutOfMovesWindowPresenter>().View()->OkButton()->Object().Find("Price/Text"), 12);
    player.Wait(1);
    EXPECT_EQ(user.UserCoins(), 100);
    EXPECT_THAT(player.errors, testing::IsEmpty());
}

TEST_F(Losing, KeepsAllTheMovesThatADoubleClickBuys)
{
    player.Wait(1);
    player.DoubleClick("900", 0.33);
    player.Wait(1);
    // Five also means that the second click neither bought again nor fired one of the new shots.
    EXPECT_EQ(player.ShotsLeft(), 5);
}

TEST_F(Losing, DeclinesAndTriesAgain)
{
    player.Press("Close");
    player.WaitFor([&] { return player.Get<LevelFailedWindowController>().IsWindowOpen(); });
    player.Press("Try again");
    player.WaitForTurn();
    // More than the five a purchase gives, so this is a fresh start of the level.
    EXPECT_GT(player.ShotsLeft(), 10);
    EXPECT_THAT(player.errors, testing::IsEmpty());
}
}
}
