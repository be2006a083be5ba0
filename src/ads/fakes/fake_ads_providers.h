#pragma once

#include "ads/fakes/fake_ads_popup.h"
#include "ads/providers/i_ads_provider.h"
#include "ads/providers/max_sdk_ad_info_builder.h"
#include "engine/container/lifecycle.h"

namespace velmora
{
// Has an ad for everybody, at once.
class FakeAdLoader
{
public:
    // By ad unit, for tests. One without an ad fails.
    static inline std::map<std::string, std::optional<AdInfo>> AdInfosMapping;

    explicit FakeAdLoader(const MaxSdkAdInfoBuilder& builder)
        : _builder(builder)
    {
    }
    Task<std::optional<AdInfo>> LoadAdAsync(std::string adUnitId, AdFormat adFormat) const;

private:
    const MaxSdkAdInfoBuilder& _builder;
};

// What it takes to pretend.
struct FakeAds
{
    FakeAds(const FakeAdLoader& loader, const MaxSdkAdInfoBuilder& builder, AdsLoadingModel& model,
            CancellationToken lifetimeToken)
        : Loader(loader)
        , Builder(builder)
        , Model(model)
        , LifetimeToken(std::move(lifetimeToken))
    {
    }
    const FakeAdLoader& Loader;
    const MaxSdkAdInfoBuilder& Builder;
    AdsLoadingModel& Model;
    CancellationToken LifetimeToken;
};

// Ads without a network, for tests and testers: they go the same way as the real ones.
class FakeAdsProvider : public virtual IAdsProvider
{
public:
    velmora::AdFormat AdFormat() const final { return _format; }
    Task<AdInfo> LoadAdAsync(std::string adUnitId, CancellationToken token) final;

protected:
    FakeAdsProvider(velmora::AdFormat format, FakeAds& ads)
        : _ads(ads)
        , _format(format)
    {
    }
    virtual void OnLoaded(const AdInfo&) {}
    std::runtime_error Fail(const AdInfo& ad, const AdErrorInfo& error);

    FakeAds& _ads;

private:
    velmora::AdFormat _format;
};

class FakeFullScreenAdsProvider : public FakeAdsProvider
{
public:
    Task<AdInfo> ShowAsync(AdPlacement adPlacement, CancellationToken token) final;

protected:
    FakeFullScreenAdsProvider(velmora::AdFormat format, FakeAds& ads, FakeAdsPopupPresenter& popup)
        : FakeAdsProvider(format, ads)
        , _popup(popup)
    {
    }
    virtual void TellEnd(const AdInfo& ad) = 0;
    std::runtime_error OnDisplayFail(AdPlacement adPlacement);

    FakeAdsPopupPresenter& _popup;
};

class FakeInterstitialAdsProvider : public FakeFullScreenAdsProvider, public IInterstitialAdsProvider
{
public:
    FakeInterstitialAdsProvider(FakeAds& ads, FakeAdsPopupPresenter& popup)
        : FakeFullScreenAdsProvider(velmora::AdFormat::Interstitial, ads, popup)
    {
    }

protected:
    void TellEnd(const AdInfo& ad) override;
};

class FakeRewardedAdsProvider : public FakeFullScreenAdsProvider, public IRewardedAdsProvider, public IInitializable
{
public:
    FakeRewardedAdsProvider(FakeAds& ads, FakeAdsPopupPresenter& popup)
        : FakeFullScreenAdsProvider(velmora::AdFormat::Rewarded, ads, popup)
    {
    }
    void Initialize() override;

protected:
    void TellEnd(const AdInfo& ad) override;

private:
    void OnContinueButtonClicked(IDeferredInvocation&);
};

class FakeBannerAdsProvider : public FakeAdsProvider, public IBannerAdsProvider
{
public:
    FakeBannerAdsProvider(FakeAds& ads, FakeBannerPresenter& banner)
        : FakeAdsProvider(velmora::AdFormat::Banner, ads)
        , _banner(banner)
    {
    }
    Task<AdInfo> ShowAsync(AdPlacement adPlacement, CancellationToken token) override;
    bool IsShown() const override { return _banner.ViewOpeningStatus() == ViewOpeningStatus::Open; }
    void HideActiveBanner() override;
    float GetBannerHeight() const override;

protected:
    void OnLoaded(const AdInfo& ad) override { RevenuePaid(ad); }

private:
    FakeBannerPresenter& _banner;
    float _bannerHeight = 0; // as on a usual screen
};

// Nothing is drawn.
class FakeMrecAdsProvider : public FakeAdsProvider, public IMrecAdsProvider
{
public:
    explicit FakeMrecAdsProvider(FakeAds& ads)
        : FakeAdsProvider(velmora::AdFormat::Mrec, ads)
    {
    }
    Task<AdInfo> ShowAsync(AdPlacement adPlacement, CancellationToken token) override;
    bool IsShown() const override { return _isShown; }
    void HideActiveMrec() override;
    void FailDisplay(AdPlacement adPlacement) override;

private:
    bool _isShown = false;
};
}
