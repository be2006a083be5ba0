/*
 * Watches rewarded and banner ads through a running game, against an ad network whose switches
 * make it fail, dawdle or stay silent. The fixture brings a player to the lobby and lets the
 * provider's events write into one list, to which Watch adds the outcome once its task ends. The
 * order of that list is what the rewarded tests check. An ad has to be in the loading model before
 * it can be shown, so Load comes before Watch unless a test wants the failure.
 */
#include "ads/loading/ads_loader.h"
#include "engine/loop/frame_loop.h"
#include "engine/outside/files.h"
#include "services/ads/ad_network.h"
#include "tests/engine/play_until.h"
#include "tests/play/player.h"

#include <gmock/gmock.h>

namespace velmora
{
namespace
{
using testing::ElementsAre;
using testing::IsEmpty;

// Somebody in the lobby, with ads from the network's stand-in.
class WatchingAds : public testing::Test
{
protected:
    WatchingAds()
    {
        player.WaitForTurn();
        player.GoHome();
        network.Initialize("", "somebody");
        player.Get<MaxSdkAdUnitIdConfigService>().SetConfigurations(
            CSVParser::Parse<MaxSdkAdUnitIdConfig>(ReadText("assets/config/ad_unit_ids.csv"), "ad units"));
        auto& rewarded = player.Get<IRewardedAdsProvider>();
        rewarded.Displayed.Add(this, [this](const AdInfo&) { events.push_back("displayed"); });
        rewarded.DisplayFailed.Add(this, [this](auto&, auto& error) { events.push_back(error.Message); });
        rewarded.RequirementsCompleted.Add(this, [this](AdPlacement) { events.push_back("earned"); });
        rewarded.Hidden.Add(this, [this](const AdInfo&) { events.push_back("hidden"); });
    }
    void Load(AdFormat format)
    {
        player.Get<AdsLoader>().LoadAds(format);
        PlayUntil([&] { return player.Get<AdsLoadingModel>().Contains(format); }, FrameLoop::UsualFrame);
    }
    // The push happens after the awaited show has ended, so "paid" or "not paid" lands behind
    // whatever events came before that moment, and possibly ahead of "hidden".
    Task<> Watch()
    {
        events.push_back(co_await player.Get<AdsProvider>().ShowAdAsync(AdFormat::Rewarded, AdPlacement::RefillLives)
                             ? "paid"
                             : "not paid");
    }

    // Has to stand before network, which is a reference taken out of it.
    Player player{2};
    services::AdNetwork& network = player.Get<services::AdNetwork>();
    std::vector<std::string> events;
};

TEST_F(WatchingAds, PaysInTheMomentOfTheRewardAndNotBefore)
{
    Load(AdFormat::Rewarded);
    auto watching = Watch();
    // "displayed" is the first event, and the ad has to be there before its Close button can be
    // pressed.
    PlayUntil([&] { return !events.empty(); });
    player.Press("Close");
    player.KeepPicture("ad_leave");
    player.Press("Leave");
    PlayUntil([&] { return watching.IsDone(); });
    // Leaving early hides the ad without "earned", and the show ends unpaid after that.
    EXPECT_THAT(events, ElementsAre("displayed", "hidden", "not paid"));

    events.clear();
    Load(AdFormat::Rewarded);
    watching = Watch();
    player.Wait(1);
    player.KeepPicture("ad_card");
    PlayUntil([&] { return watching.IsDone(); }, FrameLoop::UsualFrame);
    // The payment doesn't wait for the ad to be closed: "hidden" is still missing here and follows
    // after Close.
    EXPECT_THAT(events, ElementsAre("displayed", "earned", "paid"));
    player.KeepPicture("ad_earned");
    player.Press("Close");
    PlayUntil([&] { return events.back() == "hidden"; });

    events.clear();
    // Takes away whatever is loaded, so the show fails at once and reports it through
    // DisplayFailed.
    player.Get<AdsLoadingModel>().Clear(AdFormat::Rewarded);
    watching = Watch();
    PlayUntil([&] { return watching.IsDone(); });
    EXPECT_THAT(events, ElementsAre("Displaying Rewarded ad failed. Ad not ready", "not paid"));
    EXPECT_THAT(player.errors, IsEmpty());
}

TEST_F(WatchingAds, LetsThePlayerGoOnWhenAnAdIsBrokenSlowOrNeverComes)
{
    Load(AdFormat::Rewarded);
    // Switched on after loading, so that the ad arrives and breaks when it is shown.
    network.switches.fails = true;
    auto watching = Watch();
    PlayUntil([&] { return watching.IsDone(); });
    EXPECT_THAT(events, ElementsAre("The ad is broken", "not paid"));
    events.clear();
    network.switches.fails = false;
    Load(AdFormat::Rewarded);
    network.switches.isSlow = true;
    watching = Watch();
    player.Wait(2);
    player.KeepPicture("ad_slow");
    PlayUntil([&] { return watching.IsDone(); }, FrameLoop::UsualFrame);
    EXPECT_THAT(events, ElementsAre("displayed", "earned", "paid"));
    player.Press("Close");
    PlayUntil([&] { return events.back() == "hidden"; });

    events.clear();
    network.switches.isSlow = false;
    Load(AdFormat::Rewarded);
    network.switches.isSilent = true;
    watching = Watch();
    // After 9 the show is still waiting for the silent network. With the next 2 it has waited 11
    // and has to be giving up.
    player.Wait(9);
    EXPECT_THAT(events, IsEmpty());
    player.Wait(2);
    PlayUntil([&] { return watching.IsDone(); }); // the network answers from a thread of its own
    // What the message says doesn't matter here, but one failure and one unpaid outcome must be
    // there.
    EXPECT_THAT(events, ElementsAre(testing::_, "not paid"));
    network.switches.isSilent = false;
    // The network may speak again, and an answer to the show that was given up would appear as a
    // third event.
    player.Wait(2);
    EXPECT_EQ(events.size(), 2) << "it came after all";
    player.Press("LEVEL 2"); // nothing lies over it
    EXPECT_THAT(player.errors, IsEmpty());
}

TEST_F(WatchingAds, KeepsTheBannerThatIsShownUntilItIsHidden)
{
    auto& banners = player.Get<IBannerAdsProvider>();
    auto& ads = player.Get<AdsProvider>();
    auto& model = player.Get<AdsLoadingModel>();
    Load(AdFormat::Banner);
    Load(AdFormat::Mrec);
    // A loaded banner isn't enough: the same ad is refused for LevelComplete and accepted for
    // LevelBottomBanner.
    EXPECT_FALSE(ads.ShowAdAsync(AdFormat::Banner, AdPlacement::LevelComplete).Result());
    EXPECT_TRUE(ads.ShowAdAsync(AdFormat::Banner, AdPlacement::LevelBottomBanner).Result());
    EXPECT_TRUE(ads.ShowAdAsync(AdFormat::Mrec, AdPlacement::LevelCompletePopupMrec).Result());
    auto shown = model.Peek(AdFormat::Banner)->AdUnitIdentifier;
    player.Wait(0.1);
    player.KeepPicture("ad_views");
    EXPECT_GT(banners.GetBannerHeight(), 0);

    // A second banner joins the model while the first is on screen, so hiding has to remember
    // which one was shown.
    model.Add({.AdUnitIdentifier = "better", .AdFormat = AdFormat::Banner, .Revenue = 1});
    std::string hidden;
    banners.Hidden.Add(this, [&](const AdInfo& ad) { hidden = ad.AdUnitIdentifier; });
    banners.HideActiveBanner();
    // The second call finds nothing shown. It must neither report another ad as hidden nor take
    // "better" out of the model.
    banners.HideActiveBanner();
    EXPECT_EQ(hidden, shown);
    EXPECT_TRUE(model.Contains("better"));
    EXPECT_FALSE(model.Contains(shown));
    // The handler writes to a local string, and the player outlives this function.
    banners.Hidden.Remove(this);
}
}
}
