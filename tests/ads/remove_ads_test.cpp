/*
 * Buys the removal of ads in the lobby and checks that it is saved: after the game is killed and
 * restarted, ads are still off, the duration reads 7 days and the button is gone.
 */
#include "ads/remove_ads/remove_ads_popup.h"
#include "tests/ads/ad_viewer.h"

#include <gmock/gmock.h>

namespace velmora
{
namespace
{
TEST(RemovingAds, IsBoughtInTheLobbyAndLastsItsDays)
{
    AdViewer player{LevelFrom("remove_ads", "no_ads_7")};
    player.WaitForTurn();
    player.GoHome();
    player.OpenLevelPopup();
    player.Press("Close");
    player.Wait(1);
    player.KeepPicture("ads_icon");
    auto& ads = player.Get<IAdsModel>();
    EXPECT_TRUE(ads.ShouldShowAds());
    player.Press("No ads");
    player.Wait(1);
    player.KeepPicture("ads_remove");
    player.Press("USD 3.99");
    player.Press("Approve");
    player.WaitFor([&] { return !ads.ShouldShowAds(); });
    player.Wait(1.5);
    player.KeepPicture("ads_removed");
    player.KillAndRestartGame();
    player.WaitForLobby();
    player.Wait(1);
    // Fetched again, because `ads` refers to the model of the game before the restart.
    EXPECT_FALSE(player.Get<IAdsModel>().ShouldShowAds());
    EXPECT_EQ(player.Get<IAdsModel>().RemoveAdsDaysDuration(), 7);
    EXPECT_FALSE(player.Sees("No ads"));
    EXPECT_THAT(player.errors, testing::IsEmpty());
}
}
}
