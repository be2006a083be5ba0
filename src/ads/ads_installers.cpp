#include "ads/debug/ads_debug_options_model.h"
#include "ads/free_booster/rewarded_ads_free_booster_controller.h"
#include "ads/level_end/level_banner_ads_controller.h"
#include "ads/level_end/level_end_ad_placements_controller.h"
#include "ads/loading/ads_loader_controller.h"
#include "ads/offers/level_clock_ad_pauser.h"
#include "ads/offers/out_of_moves_ad_panel.h"
#include "ads/offers/refill_lives_ad_panel.h"
#include "ads/offers/tasks_window_ad_panel.h"
#include "ads/providers/max_sdk_installer.h"
#include "engine/scene/scene_manager.h"
#include "level/features/features_model.h"

namespace velmora
{
namespace
{
// Brings into the project what players have bought against ads, or watched them for.
class AdsProjectInstaller : public IInstaller
{
public:
    void InstallBindings(Container& container) override
    {
        container.Resolve<SignalBus>().Declare<ChangeRemoveAdsStatusSignal>().MayBeUnheard();
        container.Bind<AdsModel>().As<IAdsModel>().IfFree();
        container.Bind<RewardedAdsFreeBoosterModel>().IfFree();
        container.Bind<AdsDebugOptionsModel>();
    }
};

void InstallCommon(Container& container)
{
    MaxSdkInstaller::InstallBindings(container);
    container.Bind<MessageTooltipPanelPresenter>();
    container.Bind<AdPlacementConfigService>();
    container.Bind<AdPlacementConfigInitializer>().Order(-1);
}

// What offers something for an ad, in the lobby or in a level.
void InstallOffers(Container& container, const IFeaturesModel& features)
{
    container.Bind<AdsLoaderController>();
    container.Bind<AdWatcher>();
    container.Bind<AdPlacementRewardsConfigService>();
    container.Bind<AdPlacementRewardsConfigInitializer>().Order(-1);
    container.Bind<RechargeableAdsAvailabilityAnalyzer>();
    container.Bind<AdsRechargeableRewardsModel>();
    container.Bind<RechargeableAds>();
    if (features.IsFeatureEnabled(FeatureType::Lives))
    {
        container.Bind<RefillLivesAdPanelPresenter>();
        container.Bind<RefillLivesAdPanelController>();
        container.Bind<RefillLivesAdPanelAnalytics>();
    }
    if (features.IsFeatureEnabled(FeatureType::Inventory))
    {
        container.Bind<PreLevelAdPopupPresenter>().As<IUIFrameWindowPresenter>().AsSelf();
        container.Bind<PreLevelAdPopupAnalyticsTracker>().As<IWindowAnalyticsTracker>();
    }
}

// Brings ads into the lobby, and what they pay there.
class AdsLobbyInstaller : public IInstaller
{
public:
    void InstallBindings(Container& container) override
    {
        auto& features = container.Resolve<IFeaturesModel>();
        if (!features.IsFeatureEnabled(FeatureType::Ads))
            return;
        InstallCommon(container);
        InstallOffers(container, features);
        if (features.IsFeatureEnabled(FeatureType::TasksProgression))
        {
            container.Bind<TasksWindowAdPanelPresenter>();
            container.Bind<TasksWindowAdPanelController>();
            container.Bind<TasksWindowAdPanelAnalytics>();
        }
        if (features.IsFeatureEnabled(FeatureType::Inventory))
            container.Bind<PreLevelAdPopupLobbyController>();
    }
};

// Brings ads into a level. One that is played for a tournament offers nothing for them.
class AdsLevelInstaller : public IInstaller
{
public:
    void InstallBindings(Container& container) override
    {
        auto& features = container.Resolve<IFeaturesModel>();
        if (!features.IsFeatureEnabled(FeatureType::Ads))
            return;
        InstallCommon(container);
        if (container.Resolve<IAdsModel>().ShouldShowAds())
        {
            container.Bind<LevelAds>();
            container.Bind<BannerLevelBottomPanelFitter>();
            container.Bind<LevelBannerAdsController>();
        }
        if (container.Resolve<LevelsModel>().LevelType != LevelType::Regular)
            return;
        InstallOffers(container, features);
        container.Bind<LevelEndAdPlacementsController>();
        container.Bind<LevelFailedBeforeContinueController>();
        container.Bind<OutOfMovesAdPanelPresenter>();
        container.Bind<OutOfMovesAdPanelController>();
        container.Bind<OutOfMovesAdPanelAnalytics>();
        container.Bind<LevelClockAdPauser>();
        if (container.Has<InventoryPanelItemActivator>())
        {
            container.Bind<RewardedAdsFreeBoosterController>();
            container.Bind<RewardedAdsFreeBoosterAnalyticsTracker>();
        }
    }
};

const RegisterNamed<IInstaller, AdsProjectInstaller> AdsProjectInstallerRegistered;
const RegisterNamed<IInstaller, AdsLobbyInstaller> AdsLobbyInstallerRegistered;
const RegisterNamed<IInstaller, AdsLevelInstaller> AdsLevelInstallerRegistered;
}
}
