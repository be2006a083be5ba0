#include "account/user_model.h"
#include "economy/lives/lives_model.h"
#include "lobby/bottom_panel/lobby_bottom_panel_presenter.h"
#include "round/more_moves/out_of_moves_window_presenter.h"
#include "tests/ads/ad_viewer.h"

#include <gmock/gmock.h>

namespace velmora
{
namespace
{
class AdOffers : public testing::Test
{
protected:
    AdOffers() { player.WaitForTurn(); }
    void AskForLives()
    {
        player.GoHome();
        player.WaitForAd();
        player.Get<ILivesModel>().SetUserLives(0);
        player.OpenLevelPopup();
        player.Press("Play");
        player.Wait(1);
    }
    int Lives() { return player.Get<ILivesModel>().UserLives(); }

    AdViewer player{11};
};

TEST_F(AdOffers, GiveLivesOnceAlsoWhenTheGameDiesUnderTheAd)
{
    AskForLives();
    player.KeepPicture("ad_lives");
    player.Watch("Watch \n to get 2 lives");
    EXPECT_EQ(Lives(), 2);
    player.KillAndRestartGame();
    player.WaitForLobby();
    EXPECT_EQ(Lives(), 2);
    EXPECT_THAT(player.errors, testing::IsEmpty());
}

TEST_F(AdOffers, TellWhoGetsNoAd)
{
    AskForLives();
    player.LeaveWithoutAds();
    player.Press("Watch \n to get 2 lives");
    player.Wait(1);
    player.KeepPicture("ad_refused");
    EXPECT_EQ(Lives(), 0);
    EXPECT_THAT(player.errors, testing::IsEmpty());
}

TEST_F(AdOffers, KeepThePlayerPostedWhileAnAdTakesItsTime)
{
    AskForLives();
    player.Get<services::AdNetwork>().switches.isSlow = true;
    player.Press("Watch \n to get 2 lives");
    player.Wait(2);
    player.KeepPicture("ad_slow");
    EXPECT_THROW(player.Press("900"), std::runtime_error) << "it would be bought besides";
    PlayUntil([this] { return Lives() == 2; }, FrameLoop::UsualFrame);
    player.KeepPicture("ad_slow_shown");
    player.CloseAd();
    player.Press("Play"); // "Lives restored!"
    EXPECT_THAT(player.errors, testing::IsEmpty());
}

TEST_F(AdOffers, GiveAStarForTheNextTask)
{
    player.Get<IUserModel>().SetUserStars(0);
    player.GoHome();
    player.WaitForAd();
    player.OpenLevelPopup();
    player.Press("Close");
    player.Wait(1);
    player.Press(player.Get<LobbyBottomPanelPresenter>().View()->TasksButton().Object());
    player.Wait(1.5);
    player.KeepPicture("ad_star");
    player.Watch("Watch ad to earn 1 chef's hat");
    EXPECT_EQ(player.Get<IUserModel>().UserStars(), 1);
    player.CloseAd();
    player.Wait(1);
    player.KeepPicture("ad_star_given");
    EXPECT_THAT(player.errors, testing::IsEmpty());
}

TEST_F(AdOffers, GiveMovesAndTheLevelGoesOn)
{
    player.WaitForAd();
    while (player.ShotsLeft() > 1)
        player.Get<BubbleLevelModel>().DecrementShotsLeft();
    player.Shoot({4.8f, -4});
    player.WaitFor([&] { return player.Get<OutOfMovesWindowPresenter>().IsWindowOpen(); });
    player.Wait(1);
    player.KeepPicture("ad_moves");
    player.Watch("Watch \n for +3 moves");
    EXPECT_EQ(player.ShotsLeft(), 3);
    player.CloseAd();
    player.WaitForTurn();
    player.Shoot({4.8f, -4});
    player.WaitForTurn();
    EXPECT_EQ(player.ShotsLeft(), 2);
    EXPECT_THAT(player.errors, testing::IsEmpty());
}
}
}
