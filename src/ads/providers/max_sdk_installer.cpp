/*
 * Wires the ads code into the container in two parts. The project installer binds what is shared
 * by the whole game: the network, the loading model, one provider for each format, and the
 * services and trackers built on them. MaxSdkInstaller adds what a scene with ads needs, such as
 * starting the network. IsTest decides whether the providers are real or pretended; the rest of
 * the project's bindings are the same either way.
 */
#include "ads/providers/max_sdk_installer.h"

#include "ads/debug/debug_console_banner_visibility_controller.h"
#include "ads/fakes/fake_ads_providers.h"
#include "ads/loading/ads_loader.h"
#include "ads/providers/ad_loading_popup_presenter.h"
#include "ads/providers/ads_analytics_tracker.h"
#include "ads/providers/max_sdk_full_screen_ads_providers.h"
#include "ads/providers/max_sdk_initializer.h"
#include "ads/providers/max_sdk_view_ads_providers.h"
#include "engine/scene/scene_manager.h"
#include "engine/scene/settings.h"

namespace velmora
{
namespace
{
// Brings into the project the ways to load and show ads.
class MaxSdkProjectInstaller : public IInstaller
{
public:
    void InstallBindings(Container& container) override
    {
        container.BindInstance(FindSettings<services::AdNetworkSettings>("ad_network"));
        container.Bind<services::AdNetwork>();
        container.Bind<MaxSdkAdInfoBuilder>();
        container.Bind<AdsLoadingModel>().IfFree();
        // The flag is read once, while the bindings are made, so changing it later doesn't swap
        // the providers. Both branches must supply all four format interfaces, because AdsProvider
        // takes a reference to each in its constructor.
        MaxSdkInstaller::IsTest ? InstallFakes(container) : InstallProviders(container);
        container.Bind<AdsProvider>();
        container.Bind<MaxSdkAdUnitIdConfigService>();
        container.Bind<RewardedAdsAnalyticsTracker>();
        container.Bind<BaseAdsAnalyticsTracker<IInterstitialAdsProvider>>();
        container.Bind<BaseAdsAnalyticsTracker<IBannerAdsProvider>>();
        container.Bind<BaseAdsAnalyticsTracker<IMrecAdsProvider>>();
        container.Bind<AdsLoader>();
    }

private:
    // Each provider is bound under its own interface, for those who need one format, and under
    // IAdsProvider, which all formats share. A new format needs a binding here, one in
    // InstallFakes and a case in AdsProvider::GetAdsProvider.
    static void InstallProviders(Container& container)
    {
        container.Bind<MaxSdkRewardedAdsProvider>().As<IRewardedAdsProvider, IAdsProvider>().IfFree();
        container.Bind<MaxSdkInterstitialAdsProvider>().As<IInterstitialAdsProvider, IAdsProvider>().IfFree();
        container.Bind<MaxSdkBannerAdsProvider>().As<IBannerAdsProvider, IAdsProvider>().IfFree();
        container.Bind<MaxSdkMrecAdsProvider>().As<IMrecAdsProvider, IAdsProvider>().IfFree();
    }
    // The fakes bring helpers of their own, a loader, a popup and a banner, which have no use
    // beside the real providers.
    static void InstallFakes(Container& container)
    {
        container.Bind<FakeAdLoader>();
        container.Bind<FakeAds>();
        container.Bind<FakeAdsPopupPresenter>().As<IUIFrameWindowPresenter>().AsSelf();
        container.Bind<FakeBannerPresenter>();
        container.Bind<FakeRewardedAdsProvider>().As<IRewardedAdsProvider, IAdsProvider>().AsSelf();
        container.Bind<FakeInterstitialAdsProvider>().As<IInterstitialAdsProvider, IAdsProvider>().AsSelf();
        container.Bind<FakeBannerAdsProvider>().As<IBannerAdsProvider, IAdsProvider>();
        container.Bind<FakeMrecAdsProvider>().As<IMrecAdsProvider, IAdsProvider>();
    }
};
// Nothing here calls the project installer by name; this object registers it as an IInstaller when
// the program's static objects are built.
const RegisterNamed<IInstaller, MaxSdkProjectInstaller> MaxSdkProjectInstallerRegistered;
}

void MaxSdkInstaller::InstallBindings(Container& container)
{
    container.Bind<MaxSdkInitializer>().Order(-10);
    container.Bind<MaxSdkAdUnitIdConfigInitializer>().Order(-2);
    container.Bind<AdLoadingPopupPresenter>().As<IUIFrameWindowPresenter>().AsSelf();
    container.Bind<DebugConsoleBannerVisibilityController>();
}
}
