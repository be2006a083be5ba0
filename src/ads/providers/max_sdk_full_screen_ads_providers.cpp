/*
 * Shows interstitial and rewarded ads and keeps the asker waiting until an answer from the network
 * ends the request in _shows. An interstitial succeeds when it is closed; a rewarded ad succeeds
 * with its reward, and closing it without one fails with AdLeft. Answers that a class doesn't
 * handle go on to its base, down to the loading ones in MaxSdkAdsProvider.
 */
#include "ads/providers/max_sdk_full_screen_ads_providers.h"

#include "engine/base/enum_names.h"
#include "engine/events/tell.h"

namespace velmora
{
using What = services::AdAnswer::What;

namespace
{
constexpr double LongestWait = 10; // seconds that a player looks at "One moment…" before they go on without
}

Task<AdInfo> MaxSdkFullScreenAdsProvider::ShowAsync(AdPlacement adPlacement, CancellationToken token)
{
    Tell("An ad is wanted", DisplayRequested);
    // Take removes the ad from the loaded ones, so it isn't offered for a second showing, even if
    // the network then says it isn't ready.
    auto ad = _model.Take(AdFormat());
    if (!ad || !_sdk.IsReady(ad->AdUnitIdentifier))
        throw TellNotReady(adPlacement);
    auto request = _shows.Add(ad->AdUnitIdentifier);
    auto registration = token.Register([request] { request.SetCancelled(); });
    // The token is moved only after the registration above has used it. The time limit goes to the
    // network alone: the request itself ends by an answer or by the caller's token, not by these
    // 10 seconds.
    CancellationSource untilShown{{std::move(token)}};
    untilShown.CancelAfter(LongestWait);
    _sdk.Show(ad->AdUnitIdentifier, std::string(EnumName(adPlacement)), untilShown.Token());
    co_return co_await request.Task();
}

void MaxSdkFullScreenAdsProvider::OnAnswer(const services::AdAnswer& answer, const AdInfo& ad)
{
    if (answer.what == What::Displayed)
        Tell("An ad is shown", Displayed, ad);
    else if (answer.what == What::Hidden)
    {
        Tell("An ad is closed", Hidden, ad);
        _shows.Complete(answer.unitId, ad);
    }
    else if (answer.what == What::DisplayFailed)
    {
        Tell("An ad could not be shown", DisplayFailed, ad,
             _builder.CreateAdErrorInfo(AdFormat(), answer.unitId, answer.error));
        _shows.Fail(answer.unitId, std::runtime_error(answer.error.message));
    }
    else
        MaxSdkAdsProvider::OnAnswer(answer, ad);
}

void MaxSdkRewardedAdsProvider::OnAnswer(const services::AdAnswer& answer, const AdInfo& ad)
{
    if (answer.what == What::RewardReceived)
    {
        Tell("An ad's reward is earned", RequirementsCompleted, ad.Placement);
        _shows.Complete(answer.unitId, ad);
    }
    else if (answer.what == What::Hidden)
    {
        Tell("An ad is closed", Hidden, ad);
        // After a reward the request has already left _shows, so this does nothing. Without one,
        // the asker gets AdLeft, which WatchAdAsync reports as Left. Were Hidden passed to the
        // base class, leaving early would count as watched.
        _shows.Fail(answer.unitId, AdLeft());
    }
    else
        MaxSdkFullScreenAdsProvider::OnAnswer(answer, ad);
}
}
