/*
 * Plays an ad network without one, sending the events that a real one would. Loading makes up an
 * ad or takes a prepared one. Showing draws on the shared loading model: full-screen ads are taken
 * out of it and put to the tester in a popup, while banners and mrecs only peek, so that hiding
 * can find the same ad again. A failure is told as an event first and then thrown.
 */
#include "ads/fakes/fake_ads_providers.h"

#include "engine/drawing/screen.h"
#include "engine/tasks/waits.h"
#include "foundation/random/random_number_generator.h"
#include "ui/presenter_waits.h"

namespace velmora
{
namespace
{
constexpr double SecondsToShow = 0.2;
constexpr double FakeRevenue = 1;
constexpr float UsualDotsPerInch = 160;
}

Task<std::optional<AdInfo>> FakeAdLoader::LoadAdAsync(std::string adUnitId, AdFormat adFormat) const
{
    // A prepared entry goes before a made-up ad. A made-up one is always there, so only an entry
    // can make the load come back empty.
    auto prepared = AdInfosMapping.find(adUnitId);
    return DoneTask(prepared != AdInfosMapping.end() ? prepared->second
                                                     : std::optional(_builder.CreateFakeAdInfo(
                                                           adFormat, adUnitId, AdPlacement::Unavailable, FakeRevenue)));
}

std::runtime_error FakeAdsProvider::Fail(const AdInfo& ad, const AdErrorInfo& error)
{
    // Tells the listeners, but leaves the throwing to the caller. FailDisplay makes use of this:
    // it wants the event alone and drops the exception.
    DisplayFailed(ad, error);
    return std::runtime_error(error.Message);
}

Task<AdInfo> FakeAdsProvider::LoadAdAsync(std::string adUnitId, CancellationToken)
{
    Loading(adUnitId);
    auto ad = co_await _ads.Loader.LoadAdAsync(adUnitId, _format);
    if (!ad)
    {
        auto error = _ads.Builder.CreateDefaultAdErrorInfo(_format, adUnitId, _ads.Builder.AdDisplayFailedErrorCode,
                                                           "Fake error");
        // Sent before the throw, so listeners know of the failure before whoever awaits the load
        // does.
        LoadFailed(error);
        throw std::runtime_error(error.Message);
    }
    Loaded(*ad);
    OnLoaded(*ad);
    co_return *ad;
}

// ---- Full screen

Task<AdInfo> FakeFullScreenAdsProvider::ShowAsync(AdPlacement adPlacement, CancellationToken)
{
    DisplayRequested();
    co_await Delay(SecondsToShow, _ads.LifetimeToken);
    // Looked up after the delay, so an ad that arrives during it still counts. Taking it means
    // that the next show needs another one.
    auto ad = _ads.Model.Take(AdFormat());
    if (!ad)
        throw OnDisplayFail(adPlacement);
    ad->Placement = adPlacement;
    // Shared with the popup's presenter, which writes the tester's choice into it while this
    // method waits for the window to close.
    auto answer = std::make_shared<FakeAdsPopupProperties>();
    answer->AdFormat = AdFormat();
    answer->AdPlacement = adPlacement;
    co_await _popup.InstantiateAndOpenWindowAsync(answer, {}, _ads.LifetimeToken);
    co_await WaitWindowOpenedAsync(_popup, _ads.LifetimeToken);
    Displayed(*ad);
    co_await WaitWindowClosedAsync(_popup, _ads.LifetimeToken);
    // Anything but a clear success is a failure, even a status that was never set. Displayed has
    // gone out by now, so listeners can hear of a display and then of its failure.
    if (answer->AdStatus != AdStatus::Success)
        throw OnDisplayFail(adPlacement);
    TellEnd(*ad);
    co_return *ad;
}

std::runtime_error FakeFullScreenAdsProvider::OnDisplayFail(AdPlacement adPlacement)
{
    return Fail(_ads.Builder.CreateFakeAdInfo(AdFormat(), "", adPlacement, FakeRevenue),
                _ads.Builder.CreateFakeAdErrorInfo(AdFormat()));
}

// Here hiding comes before the revenue; for rewarded ads it is the other way round. Listeners that
// rely on the order must know which kind they hear.
void FakeInterstitialAdsProvider::TellEnd(const AdInfo& ad)
{
    Hidden(ad);
    RevenuePaid(ad);
}

void FakeRewardedAdsProvider::TellEnd(const AdInfo& ad)
{
    RevenuePaid(ad);
    Hidden(ad);
}

void FakeRewardedAdsProvider::Initialize()
{
    _popup.ContinueButtonClicked.Add(this, &FakeRewardedAdsProvider::OnContinueButtonClicked);
}

void FakeRewardedAdsProvider::OnContinueButtonClicked(IDeferredInvocation&)
{
    // The popup may be showing an ad of another format, whose continue button must earn no reward.
    // The click comes before the window has closed, so the reward is told before RevenuePaid and
    // Hidden.
    if (_popup.Properties()->AdFormat == AdFormat())
        RequirementsCompleted(_popup.Properties()->AdPlacement);
}

// ---- Views

Task<AdInfo> FakeBannerAdsProvider::ShowAsync(AdPlacement adPlacement, CancellationToken)
{
    DisplayRequested();
    auto ad = _ads.Model.Peek(AdFormat());
    if (!ad)
        throw Fail(_ads.Builder.CreateFakeAdInfo(AdFormat(), "", adPlacement, FakeRevenue),
                   _ads.Builder.CreateFakeAdErrorInfo(AdFormat()));
    ad->Placement = adPlacement;
    // Drawn anew for each show and kept, because GetBannerHeight has to answer for the same strip
    // that the panel is given.
    _bannerHeight = static_cast<float>(RandomNumberGeneratorProvider::Instance->Next(50, 160));
    co_await _banner.InstantiateAndOpenPanelAsync(_bannerHeight, ad->AdUnitIdentifier);
    Displayed(*ad);
    co_return *ad;
}

void FakeBannerAdsProvider::HideActiveBanner()
{
    if (!IsShown())
        return;
    // The panel goes even if the model has no ad by now; only the Hidden event is then left out.
    _banner.ClosePanelImmediately();
    if (auto ad = _ads.Model.Peek(AdFormat()))
        Hidden(*ad);
}

float FakeBannerAdsProvider::GetBannerHeight() const
{
    // Scales by the density of the screen: a height of 100 stays 100 at 160 dots per inch and
    // becomes 200 at 320.
    return _bannerHeight * Screen::DotsPerInch / UsualDotsPerInch;
}

Task<AdInfo> FakeMrecAdsProvider::ShowAsync(AdPlacement adPlacement, CancellationToken)
{
    DisplayRequested();
    auto ad = _ads.Model.Peek(AdFormat());
    if (!ad)
        throw Fail(_ads.Builder.CreateDefaultAdInfo(AdFormat(), adPlacement, ""),
                   _ads.Builder.CreateAdNotReadyErrorInfo(AdFormat()));
    // Nothing is drawn for a mrec. This flag is all there is of it on screen.
    _isShown = true;
    Displayed(_ads.Builder.CreateDefaultAdInfo(AdFormat(), adPlacement, ad->AdUnitIdentifier));
    co_return *ad;
}

void FakeMrecAdsProvider::HideActiveMrec()
{
    // Reads and clears the flag in one step, so a second call does nothing and Hidden goes out at
    // most once for each show.
    if (!std::exchange(_isShown, false))
        return;
    if (auto ad = _ads.Model.Peek(AdFormat()))
        Hidden(*ad);
}

void FakeMrecAdsProvider::FailDisplay(AdPlacement adPlacement)
{
    Fail(_ads.Builder.CreateDefaultAdInfo(AdFormat(), adPlacement, ""),
         _ads.Builder.CreateAdNotReadyErrorInfo(AdFormat()));
}
}
