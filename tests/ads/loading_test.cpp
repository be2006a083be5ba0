/*
 * Tests how ads are asked for, kept and shown, with providers that answer only when a test tells
 * them to. The loader takes the units from a written table, asks for them through the provider and
 * records ads and statuses in the model. The loading tests alternate FrameLoop::Play, which lets
 * the loader's waits run, with Succeed or Fail, and then read `asked` to see which units were
 * requested and in what order.
 */
#include "ads/loading/ads_loader.h"
#include "engine/loop/frame_loop.h"
#include "engine/tasks/waits.h"
#include "tests/engine/log_notes.h"

#include <gmock/gmock.h>

namespace velmora
{
namespace
{
using testing::ElementsAre;
using testing::IsEmpty;

// Asks for ads and answers when the test says so.
template <class Contract>
class HandProvider : public Contract
{
public:
    explicit HandProvider(AdFormat format)
        : _format(format)
    {
    }
    velmora::AdFormat AdFormat() const override { return _format; }
    Task<AdInfo> LoadAdAsync(std::string adUnitId, CancellationToken) override
    {
        asked.push_back(adUnitId);
        // A fresh source replaces the unit's former one, so Succeed and Fail settle the latest
        // request. They have to come after it, for an answer given earlier would be overwritten
        // here.
        return (answers[adUnitId] = {}).Task();
    }
    Task<AdInfo> ShowAsync(AdPlacement, CancellationToken) override { return shown.Task(); }
    void Succeed(const std::string& adUnitId, double revenue)
    {
        answers[adUnitId].SetResult(AdInfo{.AdUnitIdentifier = adUnitId, .AdFormat = _format, .Revenue = revenue});
    }
    void Fail(const std::string& adUnitId)
    {
        answers[adUnitId].SetError(std::make_exception_ptr(std::runtime_error("no fill")));
    }

    std::vector<std::string> asked;
    std::map<std::string, CompletionSource<AdInfo>> answers;
    CompletionSource<AdInfo> shown;

private:
    velmora::AdFormat _format;
};

struct Rewarded : HandProvider<IRewardedAdsProvider>
{
    using HandProvider::HandProvider;
};
struct Interstitials : HandProvider<IInterstitialAdsProvider>
{
    using HandProvider::HandProvider;
};
struct Banners : HandProvider<IBannerAdsProvider>
{
    using HandProvider::HandProvider;
    bool IsShown() const override { return false; }
    void HideActiveBanner() override {}
    float GetBannerHeight() const override { return 0; }
};
struct Mrecs : HandProvider<IMrecAdsProvider>
{
    using HandProvider::HandProvider;
    bool IsShown() const override { return false; }
    void HideActiveMrec() override {}
    void FailDisplay(AdPlacement) override {}
};

// Three units, the best first: it may take 4 s, and is asked again after 5 s and then after 30 s.
class AdsLoading : public testing::Test
{
protected:
    AdsLoading()
    {
        // The rows are out of order, so the sequence best, second, last has to come from the
        // priority column, with the unit that has none at the end.
        units.SetConfigurations(CSVParser::Parse<MaxSdkAdUnitIdConfig>(
            "ad_format,ad_unit_id,priority,latency_seconds,retry_seconds:1,retry_seconds:2,retry_seconds:3\n"
            "Rewarded,last,,,,,\n"
            "Rewarded,best,1,4,5,,30\n"
            "Rewarded,second,2,8,,,\n",
            "units"));
    }
    // Loads go on for a long time.
    ~AdsLoading() override
    {
        // This runs before the members are destroyed, so the waiting tasks go while the loader,
        // the model and the providers still exist.
        Waits::CancelAll();
        DestroyWaitingTasks();
    }
    AdLoadStatus StatusOf(const std::string& unit) { return model.FindStatus(unit)->AdLoadStatus; }

    CancellationSource lifetime;
    Rewarded rewarded{AdFormat::Rewarded};
    Interstitials interstitials{AdFormat::Interstitial};
    Banners banners{AdFormat::Banner};
    Mrecs mrecs{AdFormat::Mrec};
    AdsProvider provider{lifetime.Token(), rewarded, interstitials, banners, mrecs};
    MaxSdkAdUnitIdConfigService units;
    AdsLoadingModel model;
    AdsLoader loader{lifetime.Token(), provider, units, model};
    std::string problems;
    LogListener listener = NoteLog(problems, Severity::Error);
};

TEST_F(AdsLoading, AsksTheNextUnitWhenOneTakesTooLong)
{
    loader.LoadAds({AdFormat::Rewarded, AdFormat::Banner});
    FrameLoop::Play(0.1);
    EXPECT_THAT(rewarded.asked, ElementsAre("best"));
    loader.LoadAds(AdFormat::Rewarded);
    // That makes 3.6 s, less than the 4 s that best may take; one second later it is 4.6 s and
    // second is asked.
    FrameLoop::Play(3.5);
    EXPECT_THAT(rewarded.asked, ElementsAre("best")) << "a second run asked it again, or the next too soon";
    FrameLoop::Play(1);
    EXPECT_THAT(rewarded.asked, ElementsAre("best", "second"));
    EXPECT_EQ(StatusOf("best"), AdLoadStatus::LatencyTimeOutReached);
    rewarded.Succeed("second", 0.01);
    // Late, and still the better one.
    rewarded.Succeed("best", 0.02);
    // With best loaded the run is over: last isn't asked in these 20 s, and no status is left
    // behind.
    FrameLoop::Play(20);
    EXPECT_THAT(rewarded.asked, ElementsAre("best", "second"));
    EXPECT_THAT(model.AdUnitAdsLoadStatus, IsEmpty());
    EXPECT_EQ(model.Take(AdFormat::Rewarded)->AdUnitIdentifier, "best");

    // The best is asked again though another ad is there.
    loader.LoadAds(AdFormat::Rewarded);
    FrameLoop::Play(0.1);
    EXPECT_THAT(rewarded.asked, ElementsAre("best", "second", "best"));
}

TEST_F(AdsLoading, TriesAgainAsOftenAsTheTableSays)
{
    loader.LoadAds(AdFormat::Rewarded);
    FrameLoop::Play(0.1);
    rewarded.Fail("best");
    // A failure doesn't shorten the unit's time: best failed at 0.1 s, yet second isn't asked by
    // 3.9 s, only by 4.4 s.
    FrameLoop::Play(3.8);
    EXPECT_EQ(rewarded.asked.size(), 1) << "its time isn't over";
    FrameLoop::Play(0.5);
    EXPECT_THAT(rewarded.asked, ElementsAre("best", "second"));
    rewarded.Fail("second"); // never again: the next one follows at once
    FrameLoop::Play(0.1);
    EXPECT_THAT(rewarded.asked, ElementsAre("best", "second", "last"));
    EXPECT_EQ(StatusOf("second"), AdLoadStatus::Failed);
    // Best failed at 0.1 s and is due again at 5.1 s. It is 4.5 s now, so one second is enough for
    // the first repeat.
    for (double seconds : {1.0, 30.0, 30.0})
    {
        FrameLoop::Play(seconds);
        EXPECT_EQ(rewarded.asked.back(), "best");
        rewarded.Fail("best");
    }
    // asked.back() would still be best without a new request, so this count is what proves the
    // repeats: best, second and last once each, then best three times more.
    EXPECT_EQ(rewarded.asked.size(), 6);
    EXPECT_EQ(StatusOf("best"), AdLoadStatus::Failed);
    rewarded.Succeed("last", 0.001);
    model.Take(AdFormat::Rewarded);
    loader.LoadAds(AdFormat::Rewarded);
    FrameLoop::Play(0.1);
    EXPECT_EQ(rewarded.asked.back(), "last") << "one that has failed was asked again";
    // The request for last is still open, and cancelling must end it without an error in the log.
    lifetime.Cancel();
    FrameLoop::Play(1);
    EXPECT_EQ(problems, "");
}

TEST_F(AdsLoading, TakesTheBestAdAndTheFirstOfEqualOnes)
{
    auto add = [&](const char* unit, AdFormat format, double revenue)
    { model.Add({.AdUnitIdentifier = unit, .AdFormat = format, .Revenue = revenue}); };
    add("a", AdFormat::Interstitial, 0.01);
    add("b", AdFormat::Rewarded, 0.02);
    add("c", AdFormat::Rewarded, 0.02);
    EXPECT_EQ(model.Peek(std::array{AdFormat::Interstitial, AdFormat::Rewarded})->AdUnitIdentifier, "b");
    // b and c both bring 0.02, and b was added first. Take also removes the ad, which leaves a and
    // c.
    EXPECT_EQ(model.Take(AdFormat::Rewarded)->AdUnitIdentifier, "b");
    EXPECT_TRUE(model.Contains("c"));
    EXPECT_FALSE(model.Contains("b"));
    EXPECT_FALSE(model.Take(AdFormat::Banner));
    EXPECT_EQ(model.LoadedAds().size(), 2);
}

TEST_F(AdsLoading, SaysWhetherAnAdWasShown)
{
    auto showing = provider.ShowAdAsync(AdFormat::Rewarded, AdPlacement::RefillLives);
    EXPECT_FALSE(showing.IsDone());
    rewarded.shown.SetResult(AdInfo{});
    EXPECT_TRUE(showing.Result());
    interstitials.shown.SetCancelled();
    EXPECT_FALSE(provider.ShowAdAsync(AdFormat::Interstitial, AdPlacement::LevelComplete).Result());
    // 7 is no ad format: showing it counts as not shown, while asking for its provider directly
    // throws.
    EXPECT_FALSE(provider.ShowAdAsync(static_cast<AdFormat>(7), AdPlacement::LevelComplete).Result());
    EXPECT_THROW(provider.GetAdsProvider(static_cast<AdFormat>(7)), std::out_of_range);
}
}
}
