#pragma once

#include "ads/providers/max_sdk_ads_provider.h"

namespace velmora
{
// Shows ads that cover the game until the player closes them.
class MaxSdkFullScreenAdsProvider : public MaxSdkAdsProvider
{
public:
    Task<AdInfo> ShowAsync(AdPlacement adPlacement, CancellationToken token) final;

protected:
    using MaxSdkAdsProvider::MaxSdkAdsProvider;
    void OnAnswer(const services::AdAnswer& answer, const AdInfo& ad) override;

    PendingAds _shows;
};

class MaxSdkInterstitialAdsProvider : public MaxSdkFullScreenAdsProvider, public IInterstitialAdsProvider
{
public:
    MaxSdkInterstitialAdsProvider(services::AdNetwork& sdk, const MaxSdkAdInfoBuilder& builder, AdsLoadingModel& model)
        : MaxSdkFullScreenAdsProvider(AdFormat::Interstitial, services::AdKind::Interstitial, sdk, builder, model)
    {
    }
};

// Who asked for a rewarded ad goes on as soon as the reward is earned, with the ad still on the screen.
class MaxSdkRewardedAdsProvider : public MaxSdkFullScreenAdsProvider, public IRewardedAdsProvider
{
public:
    MaxSdkRewardedAdsProvider(services::AdNetwork& sdk, const MaxSdkAdInfoBuilder& builder, AdsLoadingModel& model)
        : MaxSdkFullScreenAdsProvider(AdFormat::Rewarded, services::AdKind::Rewarded, sdk, builder, model)
    {
    }

protected:
    void OnAnswer(const services::AdAnswer& answer, const AdInfo& ad) override;
};
}
