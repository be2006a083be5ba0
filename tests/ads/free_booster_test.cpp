/*
 * Follows boosters that are paid for with an ad: offered on the way into a level, offered after a
 * lost one, and taken from an empty slot during play. OfferAt configures the placement and waits
 * for a rewarded ad, then the test accepts, declines or leaves the ad. Whether a booster was given
 * shows in the InventoryPanelItemActivator, which is busy with it until the next shot.
 */
#include "account/user_model.h"
#include "ads/free_booster/pre_level_ad_popup.h"
#include "ads/placements/ad_placement_config.h"
#include "economy/lives/refill_lives_window_presenter.h"
#include "round/inventory/inventory_panel_controller.h"
#include "round/inventory/inventory_panel_item_activator.h"
#include "round/level_failed/level_failed_window_controller.h"
#include "shooting/queue/grid_item_type_queue.h"
#include "tests/ads/ad_viewer.h"
#include "ui/parts/inventory_panel_item_tooltip_view.h"

#include <gmock/gmock.h>

namespace velmora
{
namespace
{
// Somebody whom a booster is offered before every try.
class FreeBoosters : public testing::Test
{
protected:
    FreeBoosters() { player.WaitForTurn(); }
    void OfferAt(AdPlacement placement)
    {
        // The table holds this one row, so the offer can come from no other placement in it. The
        // ad has to be loaded too before anything is offered.
        AdPlacementConfig row;
        row.AdFormat = AdFormat::Rewarded;
        row.AdPlacement = placement;
        player.Get<AdPlacementConfigService>().SetConfigurations({row});
        player.WaitForAd();
    }
    bool HasBooster() { return player.Get<InventoryPanelItemActivator>().IsActivatingItem(); }

    AdViewer player{11};
};

TEST_F(FreeBoosters, AreWatchedForInTheLobbyAndBeginTheLevel)
{
    player.GoHome();
    OfferAt(AdPlacement::LevelIntroFreeBoosters);
    player.OpenLevelPopup();
    player.Press("Play");
    player.Wait(1);
    player.KeepPicture("ad_free_booster");
    // Returns as soon as the reward is earned, with the ad still open, so that the level loads
    // beneath it.
    player.Watch("Watch");
    player.Wait(3); // the scene changes below the ad
    player.KeepPicture("ad_over_loading");
    player.CloseAd();
    player.WaitFor([this] { return player.IsInLevel(); });
    player.WaitForTurn(); // the level explains its bombs first
    player.WaitFor([this] { return HasBooster(); });
    player.WaitForTurn();
    player.KeepPicture("ad_booster_given");
    player.Shoot({0, 3});
    player.WaitForTurn();
    // One shot uses the booster up, and the flag must be down as well, or the next level would
    // give another.
    EXPECT_FALSE(HasBooster());
    EXPECT_FALSE(player.Get<RewardedAdsFreeBoosterModel>().ShouldGiveFreeBooster);
    EXPECT_THAT(player.errors, testing::IsEmpty());
}

TEST_F(FreeBoosters, AreOfferedAfterALostLevelAndNobodyHasToTakeThem)
{
    OfferAt(AdPlacement::LevelFailedFreeBoosters);
    // The same poor shot is repeated until the level is lost.
    player.PlayUntilTheEnd([&] { player.Shoot({4.8f, -4}); });
    player.Press("Try again");
    auto& offer = player.Get<PreLevelAdPopupPresenter>();
    player.WaitFor([&] { return offer.IsWindowOpen(); });
    // The window has hardly opened, so this press comes too early to be meant and must not start
    // the ad.
    player.Wait(0.2);
    player.Press(offer.View()->WatchButton().Object()); // with the second press of a double click
    player.Wait(1);
    EXPECT_FALSE(player.Get<services::AdNetwork>().IsShowing());
    player.Press("No thanks");
    player.WaitFor([this] { return !player.Get<LevelFailedWindowController>().IsWindowOpen(); });
    player.WaitForTurn();
    EXPECT_FALSE(HasBooster());

    // Without an ad there is nothing to offer, and the level simply starts again. The model is
    // cleared once more after the round, as another ad may have been loaded during play.
    player.LeaveWithoutAds();
    player.PlayUntilTheEnd([&] { player.Shoot({4.8f, -4}); });
    player.LeaveWithoutAds();
    player.Press("Try again");
    player.Wait(1);
    player.WaitForTurn();

    // The last life goes with this loss. The retry then has to lead to the window for lives, even
    // though an offer is configured and an ad is ready.
    player.Get<ILivesModel>().SetUserLives(1);
    player.PlayUntilTheEnd([&] { player.Shoot({4.8f, -4}); });
    OfferAt(AdPlacement::LevelFailedFreeBoosters);
    player.Press("Try again");
    player.Wait(1);
    EXPECT_FALSE(player.Get<PreLevelAdPopupPresenter>().IsWindowOpen()) << "no level follows";
    EXPECT_TRUE(player.Get<RefillLivesWindowPresenter>().IsWindowOpen());
    EXPECT_THAT(player.errors, testing::IsEmpty());
}

// For who can't pay with coins.
TEST(BoosterForAnAd, IsUsedAtOnceAndOnlyForAnAd)
{
    AdViewer player{LevelFrom("achievements", "line_blast", "condition_level") + 1};
    player.WaitForTurn();
    // Takes away exactly the coins the player has, so that the ad is the one way left to pay.
    player.Get<IUserModel>().AddUserCoins(-player.Get<IUserModel>().UserCoins());
    auto& inventory = player.Get<IUserInventoryModel>();
    constexpr auto Booster = GridItemType::LineBlastBooster;
    // Brings the amount to 1 whatever it was, for example by adding -2 to 3, and then to 0.
    inventory.AddItem(Booster, 1 - inventory.GetAmount(Booster));
    inventory.AddItem(Booster, -1);
    player.WaitForAd();
    player.Wait(0.2);
    player.KeepPicture("ad_booster_sign");
    auto& item = player.Get<InventoryPanelController>().TryGetInventoryItemView(Booster)->Object();
    auto tap = [&]
    {
        player.Tap(item.Position());
        player.Wait(0.5);
    };
    // A refusal shows as the tooltip of this slot.
    auto isRefused = [&] { return item.GetInChildren<InventoryPanelItemTooltipView>()->Content().IsActive(); };
    player.LeaveWithoutAds();
    tap();
    player.KeepPicture("ad_booster_refused");
    EXPECT_TRUE(isRefused());
    player.WaitForTurn();
    // The old tooltip has to be gone, or the check after leaving the ad would take it for a new
    // refusal.
    player.WaitFor([&] { return !isRefused(); });
    player.WaitForAd();
    tap();
    player.Press("Close");
    player.Press("Leave");
    player.Wait(0.5);
    player.KeepPicture("ad_booster_left");
    EXPECT_FALSE(isRefused()) << "they had an ad";

    auto& rewarded = player.Get<IRewardedAdsProvider>();
    player.WaitForAd();
    tap();
    // The ad is started by a tap on the slot instead of a button press, so the wait for the reward
    // is written out here. The handler refers to this local and is removed before it goes.
    bool isEarned = false;
    rewarded.RequirementsCompleted.Add(&isEarned, [&](AdPlacement) { isEarned = true; });
    PlayUntil([&] { return isEarned; }, FrameLoop::UsualFrame);
    rewarded.RequirementsCompleted.Remove(&isEarned);
    player.CloseAd();
    player.Wait(1);
    player.KeepPicture("ad_booster_used");
    // The booster is in hand without having been added to the stock for later: after the shot the
    // amount is 0.
    EXPECT_TRUE(player.Get<InventoryPanelItemActivator>().IsActivatingItem());
    player.WaitForTurn();
    player.Shoot({0, 3});
    player.WaitForTurn();
    EXPECT_EQ(inventory.GetAmount(Booster), 0);
    EXPECT_THAT(player.errors, testing::IsEmpty());
}
}
}
