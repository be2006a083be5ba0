#pragma once

#include "ads/providers/i_ads_provider.h"

namespace velmora
{
struct AdPlacementConfig;

enum class AdResult
{
    NotShown, // there was none, or it was broken
    Left,     // before the reward was earned
    Watched
};

// Shows ads to whoever asks for one: features know no other way.
class AdsProvider
{
public:
    AdsProvider(CancellationToken lifetimeToken, IRewardedAdsProvider& rewarded, IInterstitialAdsProvider& interstitial,
                IBannerAdsProvider& banner, IMrecAdsProvider& mrec)
        : _lifetimeToken(std::move(lifetimeToken))
        , _rewarded(rewarded)
        , _interstitial(interstitial)
        , _banner(banner)
        , _mrec(mrec)
    {
    }

    IAdsProvider& GetAdsProvider(AdFormat adFormat) const;
    // Over when it was shown, and the reward earned if there is one. It goes on inside the frame in which that happens,
    // while the ad may still be on the screen: what it pays is given at once.
    Task<AdResult> WatchAdAsync(AdFormat adFormat, AdPlacement adPlacement) const;
    // True when it was watched.
    Task<bool> ShowAdAsync(AdFormat adFormat, AdPlacement adPlacement) const;
    Task<bool> ShowAdAsync(const AdPlacementConfig& placement) const;

private:
    CancellationToken _lifetimeToken;
    IRewardedAdsProvider& _rewarded;
    IInterstitialAdsProvider& _interstitial;
    IBannerAdsProvider& _banner;
    IMrecAdsProvider& _mrec;
};
}
