/*
 * Puts an ad between the end of a level and what follows. Both window events are held by a lock
 * until the attempt is over, and its result does not change the player's way on. A retry comes in
 * through AdsBeforeRetry instead and may offer free boosters in place of the ad.
 */
#include "ads/level_end/level_end_ad_placements_controller.h"

namespace velmora
{
void LevelEndAdPlacementsController::Initialize()
{
    // Asked once, here; AttemptToShowAds asks again for a retry.
    if (!_adsModel.ShouldShowAds())
        return;
    _completed.BeforeContinue.Add(this, &LevelEndAdPlacementsController::OnBeforeLevelCompleteContinue);
    _failed.BeforeClose.Add(this, &LevelEndAdPlacementsController::OnBeforeLevelFailedClose);
}

void LevelEndAdPlacementsController::OnBeforeLevelCompleteContinue(IDeferredInvocation& leaving)
{
    Forget(TryShowInterstitialAdWithLockAsync(leaving.Lock(), AdPlacement::LevelComplete));
}

void LevelEndAdPlacementsController::OnBeforeLevelFailedClose(IDeferredInvocation& leaving)
{
    Forget(TryShowInterstitialAdWithLockAsync(leaving.Lock(), AdPlacement::LevelFailed));
}

Task<> LevelEndAdPlacementsController::TryShowInterstitialAdWithLockAsync(Disposable hold, AdPlacement adPlacement)
{
    co_await TryShowInterstitialAdAsync(adPlacement);
    hold.Dispose();
}

// It is asked for also when none is loaded: the failure has the next one fetched.
Task<bool> LevelEndAdPlacementsController::TryShowInterstitialAdAsync(AdPlacement adPlacement)
{
    auto row = _placements.FirstOrDefault(adPlacement, false);
    if (!row)
        co_return false;
    if (!_model.Contains(row->AdFormat))
        ReportNoAdsLoaded(_serverLog, adPlacement, {row->AdFormat});
    co_return co_await _ads.ShowAdAsync(*row);
}

Task<bool> AdsBeforeRetry::TryShowBeforeRetryAsync()
{
    co_await _ads.AttemptToShowAds();
    // True even when no ad was shown.
    co_return true;
}

Task<> LevelEndAdPlacementsController::AttemptToShowAds()
{
    constexpr auto FreeBoosters = AdPlacement::LevelFailedFreeBoosters;
    // Rows for free boosters rule out the interstitial, even when there is no presenter to offer
    // them.
    if (!_placements.Where(FreeBoosters, true, false).empty())
    {
        if (_freeBoosters)
            co_await _freeBoosters->OfferFreeRewardsAsync(FreeBoosters, PopupOpeningTrigger::LevelFailedPopup);
    }
    else if (_adsModel.ShouldShowAds())
        co_await TryShowInterstitialAdAsync(AdPlacement::LevelFailed);
}
}
