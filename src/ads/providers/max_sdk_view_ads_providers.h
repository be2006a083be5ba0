#pragma once

#include "ads/providers/max_sdk_ads_provider.h"

namespace velmora
{
// Shows ads that lie beside what the player does, at the foot of the screen. The ad stays among the loaded ones until
// it is hidden.
class MaxSdkViewAdsProvider : public MaxSdkAdsProvider
{
public:
    Task<AdInfo> ShowAsync(AdPlacement adPlacement, CancellationToken token) final;

protected:
    using MaxSdkAdsProvider::MaxSdkAdsProvider;
    virtual void CheckPlacement(AdPlacement adPlacement) const = 0;
    bool IsViewShown() const { return _shown.has_value(); }
    void HideView();

private:
    std::optional<std::string> _shown; // its ad unit: a better ad may have come meanwhile
};

class MaxSdkBannerAdsProvider : public MaxSdkViewAdsProvider, public IBannerAdsProvider
{
public:
    MaxSdkBannerAdsProvider(services::AdNetwork& sdk, const MaxSdkAdInfoBuilder& builder, AdsLoadingModel& model)
        : MaxSdkViewAdsProvider(AdFormat::Banner, services::AdKind::Banner, sdk, builder, model)
    {
    }
    bool IsShown() const override { return IsViewShown(); }
    void HideActiveBanner() override { HideView(); }
    float GetBannerHeight() const override { return _sdk.BannerHeight(); }

protected:
    void CheckPlacement(AdPlacement adPlacement) const override;
};

class MaxSdkMrecAdsProvider : public MaxSdkViewAdsProvider, public IMrecAdsProvider
{
public:
    MaxSdkMrecAdsProvider(services::AdNetwork& sdk, const MaxSdkAdInfoBuilder& builder, AdsLoadingModel& model)
        : MaxSdkViewAdsProvider(AdFormat::Mrec, services::AdKind::Rectangle, sdk, builder, model)
    {
    }
    bool IsShown() const override { return IsViewShown(); }
    void HideActiveMrec() override { HideView(); }
    void FailDisplay(AdPlacement adPlacement) override { TellNotReady(adPlacement); }

protected:
    void CheckPlacement(AdPlacement adPlacement) const override;
};
}
