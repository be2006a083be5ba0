/*
 * Plays levels with a banner at the foot of the screen, and with the ads that appear when a level
 * ends. One fixture enters a level with a loaded banner and measures whether the cameras leave
 * room for it. The other configures interstitials and mrecs for won and lost levels, loads both
 * and plays to the end. The network is made to fail or fall silent after loading, to show that the
 * player still gets on.
 */
#include "ads/loading/ads_loader.h"
#include "ads/placements/ad_placement_config.h"
#include "engine/drawing/screen.h"
#include "level/session/bubble_level_model.h"
#include "round/bottom_panel/bottom_panel_controller.h"
#include "round/level_completed/level_completed_presenter.h"
#include "round/level_failed/level_failed_window_controller.h"
#include "round/pre_level_boosters/panel/pre_level_boosters_bottom_panel_view.h"
#include "tests/ads/ad_viewer.h"
#include "ui/canvas/camera_model.h"

#include <gmock/gmock.h>

namespace velmora
{
namespace
{
// Somebody who has come to the levels with ads beside them.
class LevelAdsShown : public testing::Test
{
protected:
    LevelAdsShown()
    {
        player.WaitForTurn();
        player.GoHome();
        // The banner has to be loaded before the level begins, since nothing in these tests shows
        // it by hand.
        player.WaitForAd(AdFormat::Banner);
        player.OpenLevelPopup();
        player.Press("Play");
        Screen::Size = {400, 960}; // where the banner takes a smaller part of it
        player.WaitFor([this] { return player.IsInLevel(); });
        player.WaitForTurn();
        player.Wait(1);
    }
    // The screen's size is static and would carry over into the next test.
    ~LevelAdsShown() override { Screen::Size = usual; }
    // What the player needs ends above the banner.
    void ExpectRoom()
    {
        auto& banner = player.Get<IBannerAdsProvider>();
        // A failed assertion leaves this helper, not the test that called it.
        ASSERT_TRUE(banner.IsShown());
        auto& camera = *player.Get<CameraModel>().Main;
        float top = banner.GetBannerHeight();
        // Height on screen counts from the bottom, so the banner's height is also its upper edge.
        // The point at -9.6 is the lower end of the playing field, and 2 pixels are allowed for
        // rounding.
        EXPECT_GE(camera.WorldToScreen({0, -9.6f}).y, top - 2);
        // Such a camera must map a point to the same pixel as the main one, or lifted things would
        // appear beside their places.
        for (auto* one : Camera::All())
            if (one->IsAboveInterface()) // it shows what lessons lift out of the dark
                EXPECT_EQ(one->WorldToScreen({1, 2}), camera.WorldToScreen({1, 2}));
        EXPECT_GE(camera.WorldToScreen(player.Get<BottomPanelController>().GetBottomAnchorPosition()).y, top - 2);
    }

    AdViewer player{LevelFrom("ad_placements", "LevelBottomBanner")};
    // Read before the constructor's body changes the size, so it holds the one to go back to.
    Vec2 usual = Screen::Size;
};

TEST_F(LevelAdsShown, BannerHasAPlaceOfItsOwnInEveryWindow)
{
    // Tall, wide and small windows, then the usual one last, so that the pictures are taken at
    // that size.
    for (Vec2 size : {Vec2{400, 960}, Vec2{1280, 720}, Vec2{320, 480}, usual})
    {
        Screen::Size = size;
        player.Wait(2);
        ExpectRoom();
    }
    player.KeepPicture("ad_banner");
    player.Press(
        player.Get<BottomPanelController>().GetGameSettingPanelPlaceholder().GetInChildren<Button>()->Object());
    player.Wait(1);
    player.KeepPicture("ad_banner_below_windows");
    player.Press("Close");
    player.Shoot({0, 3});
    player.WaitForTurn();
    player.Get<IBannerAdsProvider>().HideActiveBanner();
    player.Wait(2);
    player.KeepPicture("ad_banner_gone");
    // Without a banner the lower end of the field goes back to the bottom of the screen, at 0.
    EXPECT_NEAR(player.Get<CameraModel>().Main->WorldToScreen({0, -9.6f}).y, 0, 0.5);
    EXPECT_THAT(player.errors, testing::IsEmpty());
}

// Every level ends with ads of both kinds.
class AdsAtALevelsEnd : public testing::Test
{
protected:
    // The level can be chosen by a derived fixture. By default it is the one that unlocks
    // ExtraSwap, so there are boosters to pick before a retry.
    explicit AdsAtALevelsEnd(int level = LevelFrom("pre_level_boosters", "ExtraSwap", "unlock_level"))
        : player(level)
    {
        player.WaitForTurn();
        std::vector<AdPlacementConfig> rows;
        auto add = [&](AdFormat format, AdPlacement placement)
        {
            AdPlacementConfig row;
            row.AdFormat = format;
            row.AdPlacement = placement;
            rows.push_back(row);
        };
        add(AdFormat::Interstitial, AdPlacement::LevelComplete);
        add(AdFormat::Interstitial, AdPlacement::LevelFailed);
        add(AdFormat::Mrec, AdPlacement::LevelCompletePopupMrec);
        add(AdFormat::Mrec, AdPlacement::LevelFailedPopupMrec);
        // The placements have to be known before the level ends, and the ads loaded, or the end of
        // the level would have nothing to show.
        player.Get<AdPlacementConfigService>().SetConfigurations(rows);
        player.Get<AdsLoader>().LoadAds({AdFormat::Interstitial, AdFormat::Mrec});
        player.WaitForAd(AdFormat::Interstitial);
        player.WaitForAd(AdFormat::Mrec);
    }
    AdViewer player;
};

TEST_F(AdsAtALevelsEnd, AreSeenAndThePlayerGoesOn)
{
    player.PlayUntilTheEnd([this] { player.Shoot({4.8f, -4}); });
    // The mrec appears beside the window of the lost level. The interstitial comes after "Try
    // again" and has to be closed before play goes on.
    player.WaitFor([this] { return player.Get<IMrecAdsProvider>().IsShown(); });
    player.Wait(0.5);
    player.KeepPicture("ad_failed");
    player.Press("Try again");
    player.Wait(4);
    player.KeepPicture("ad_interstitial");
    player.Press("Close");
    player.WaitForTurn();
    EXPECT_FALSE(player.Get<IMrecAdsProvider>().IsShown());
    EXPECT_THAT(player.errors, testing::IsEmpty());
}

struct AdsBeforeWinStreaks : AdsAtALevelsEnd
{
    AdsBeforeWinStreaks()
        : AdsAtALevelsEnd(LevelFrom("features", "WinStreak") - 1)
    {
    }
};

TEST_F(AdsBeforeWinStreaks, AreSeenToo)
{
    player.PlayUntilTheEnd([this] { player.Shoot({4.8f, -4}); });
    player.Wait(3);
    player.KeepPicture("ad_without_streak");
    EXPECT_TRUE(player.Get<IMrecAdsProvider>().IsShown());
    EXPECT_THAT(player.errors, testing::IsEmpty());
}

TEST_F(AdsAtALevelsEnd, MakeWayForAWindowAboveTheLast)
{
    player.PlayUntilTheEnd([this] { player.Shoot({4.8f, -4}); });
    player.WaitFor([this] { return player.Get<IMrecAdsProvider>().IsShown(); });
    player.Wait(1);
    // Pressing a booster in the window of the lost level opens another window above it, and the
    // mrec has to be hidden for that one.
    auto booster =
        player.Get<LevelFailedWindowController>().View()->Object().GetInChildren<PreLevelBoostersPanelItemView>();
    player.Press(booster->Object().GetInChildren<Button>()->Object());
    player.Wait(1);
    player.KeepPicture("ad_made_way");
    EXPECT_FALSE(player.Get<IMrecAdsProvider>().IsShown());
    EXPECT_THAT(player.errors, testing::IsEmpty());
}

TEST_F(AdsAtALevelsEnd, HoldNobodyUpWhenTheNetworkIsAway)
{
    auto& network = player.Get<services::AdNetwork>();
    // With 50 more shots, good shooting is enough to win.
    for (int i = 0; i < 50; i++) // whatever the level asks
        player.Get<BubbleLevelModel>().IncrementShotsLeft();
    player.PlayUntilTheEnd([this] { player.ShootWell(); });
    player.Wait(3);
    player.KeepPicture("ad_completed");
    // The ads are loaded by now, so it is the showing that fails. Continue must still reach the
    // lobby and take the mrec away.
    network.switches.fails = true;
    player.Press("Continue");
    player.WaitForLobby();
    EXPECT_FALSE(player.Get<IMrecAdsProvider>().IsShown());
    EXPECT_THAT(player.errors, testing::IsEmpty());
}

TEST_F(AdsAtALevelsEnd, HoldNobodyUpWhenTheNetworkSaysNothing)
{
    player.PlayUntilTheEnd([this] { player.Shoot({4.8f, -4}); });
    player.Wait(1);
    // Set after loading, so the interstitial is there but its showing gets no answer. The player's
    // turn has to come without Close being pressed.
    player.Get<services::AdNetwork>().switches.isSilent = true;
    player.Press("Try again");
    player.Wait(5);
    player.KeepPicture("ad_awaited");
    player.WaitForTurn();
    EXPECT_THAT(player.errors, testing::IsEmpty());
}
}
}
