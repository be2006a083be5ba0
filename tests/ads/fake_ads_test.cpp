/*
 * Plays the fake ads that take over while MaxSdkInstaller::IsTest is set, where the button pressed
 * on the ad decides how it ends. Load asks a provider directly and puts the ad into the model by
 * hand, then Watch shows a rewarded one and gives the answer. The events gathered on the way tell
 * what the rest of the game would hear.
 */
#include "ads/fakes/fake_ads_providers.h"
#include "ads/providers/ads_provider.h"
#include "ads/providers/max_sdk_installer.h"
#include "engine/drawing/screen.h"
#include "tests/play/player.h"

#include <gmock/gmock.h>

namespace velmora
{
namespace
{
using testing::ElementsAre;

// A tester in the lobby, who decides what becomes of each ad.
class PretendingAds : public testing::Test
{
protected:
    struct Switch
    {
        // The flag is static and would otherwise stay set for tests that run later in the same
        // process.
        Switch() { MaxSdkInstaller::IsTest = true; }
        ~Switch() { MaxSdkInstaller::IsTest = false; }
    };

    PretendingAds()
    {
        player.WaitForTurn();
        player.GoHome();
        auto& rewarded = player.Get<IRewardedAdsProvider>();
        rewarded.Displayed.Add(this, [this](auto&) { events.push_back("displayed"); });
        rewarded.RequirementsCompleted.Add(this, [this](AdPlacement) { events.push_back("earned"); });
        rewarded.RevenuePaid.Add(this, [this](auto&) { events.push_back("revenue"); });
        rewarded.Hidden.Add(this, [this](auto&) { events.push_back("hidden"); });
        rewarded.DisplayFailed.Add(this, [this](auto&, auto& error) { events.push_back(error.Message); });
    }
    void Load(AdFormat format, const char* unit)
    {
        // If loading fails, Result throws and the model gets nothing.
        model.Add(player.Get<AdsProvider>().GetAdsProvider(format).LoadAdAsync(unit, {}).Result());
    }
    // The answer is the label of the button to press. The list is emptied first, so it holds the
    // events of one ad.
    bool Watch(const char* answer)
    {
        events.clear();
        auto watching = player.Get<AdsProvider>().ShowAdAsync(AdFormat::Rewarded, AdPlacement::TasksWindow);
        player.Press(answer);
        player.WaitFor([&] { return watching.IsDone(); });
        return watching.Result();
    }

    // Stands before the player, so the flag is set when the game is built and stays until the game
    // is gone.
    Switch isTest;
    Player player{2};
    AdsLoadingModel& model = player.Get<AdsLoadingModel>();
    std::vector<std::string> events;
};

TEST_F(PretendingAds, EndAsTheTesterSays)
{
    // Each showing uses up one ad, so two answers need two ads, and none is left at the end.
    Load(AdFormat::Rewarded, "one");
    Load(AdFormat::Rewarded, "two");
    EXPECT_TRUE(Watch("Watched"));
    EXPECT_THAT(events, ElementsAre("displayed", "earned", "revenue", "hidden"));
    EXPECT_FALSE(Watch("Close"));
    // A closed fake ad counts as one that failed to display, so neither "earned" nor "hidden"
    // follows.
    EXPECT_THAT(events, ElementsAre("displayed", "Fake Message"));
    EXPECT_FALSE(model.Contains(AdFormat::Rewarded));

    // A unit mapped to no ads makes loading throw. The mapping is static too, so it is cleared
    // afterwards.
    FakeAdLoader::AdInfosMapping["empty"] = {};
    EXPECT_THROW(Load(AdFormat::Rewarded, "empty"), std::runtime_error);
    FakeAdLoader::AdInfosMapping.clear();
}

TEST_F(PretendingAds, StandAtTheFootOfTheScreen)
{
    auto& banner = player.Get<IBannerAdsProvider>();
    auto& ads = player.Get<AdsProvider>();
    EXPECT_FALSE(ads.ShowAdAsync(AdFormat::Banner, AdPlacement::LevelBottomBanner).Result());
    Load(AdFormat::Banner, "banner");
    auto showing = ads.ShowAdAsync(AdFormat::Banner, AdPlacement::LevelBottomBanner);
    player.WaitFor([&] { return showing.IsDone(); });
    EXPECT_TRUE(banner.IsShown());
    // Turns pixels into 160ths of an inch, so the limits hold on any screen: at 320 dots per inch,
    // 100 pixels become 50. The banner must be at least 50 high and less than an inch.
    float height = banner.GetBannerHeight() * 160 / Screen::DotsPerInch;
    EXPECT_GE(height, 50);
    EXPECT_LT(height, 160);
    player.KeepPicture("ad_fake_banner");
    banner.HideActiveBanner();
    EXPECT_FALSE(banner.IsShown());
    // Hiding the fake banner leaves the model with a banner to show again.
    EXPECT_TRUE(model.Contains(AdFormat::Banner));
    EXPECT_THAT(player.errors, testing::IsEmpty());
}
}
}
