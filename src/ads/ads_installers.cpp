/*
 * Binds the ads features into the container for the project, the lobby and the level. The project
 * installer declares the signals and binds the models. The other two stop at once if ads are
 * switched off; otherwise they share InstallCommon and InstallOffers and add what belongs to their
 * own place. Some bindings depend on what the container already has, so whatever is asked for with
 * Has must be bound before these installers run.
 */
#include "ads/debug/ads_debug_options_model.h"
#include "ads/free_booster/ads_booster_provider.h"
#include "ads/free_booster/rewarded_ads_free_booster_controller.h"
#include "ads/hourly_bonus/hourly_bonus_controller.h"
#include "ads/hourly_bonus/hourly_bonus_main_popup_analytics_tracker.h"
#include "ads/level_end/level_banner_ads_controller.h"
#include "ads/level_end/level_end_ad_placements_controller.h"
#include "ads/loading/ads_loader_controller.h"
#include "ads/offers/out_of_moves_ad_panel.h"
#include "ads/offers/refill_lives_ad_panel.h"
#include "ads/offers/tasks_window_ad_panel.h"
#include "ads/providers/max_sdk_installer.h"
#include "ads/remove_ads/remove_ads_lobby_icon.h"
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
        auto& signals = container.Resolve<SignalBus>();
        signals.Declare<ChangeRemoveAdsStatusSignal>().MayBeUnheard();
        // Its answer is bound in InstallRemoveAds, which runs only in a lobby with both ads and
        // payments. Elsewhere these installers bind nobody to hear it.
        signals.Declare<RemoveAdsPopupSignal>().MayBeUnheard();
        container.Bind<AdsModel>().As<IAdsModel>().IfFree();
        container.Bind<RewardedAdsFreeBoosterModel>().IfFree();
        container.Bind<AdsDebugOptionsModel>();
    }
};

// Both callers run this right after the check of the Ads feature. In a level that is before the
// checks of ShouldShowAds and of the level type, so what is bound here is there in a level of any
// type.
void InstallCommon(Container& container)
{
    MaxSdkInstaller::InstallBindings(container);
    container.Bind<MessageTooltipPanelPresenter>();
    container.Bind<AdPlacementConfigService>();
    // The config initializers in these installers all carry the order -1, while controllers and
    // presenters carry none. A new config initializer should keep to that.
    container.Bind<AdPlacementConfigInitializer>().Order(-1);
    if (container.Has<IGameStore>()) // it delivers in levels, too
        container.Bind<RemoveAdsPurchaseProcessor>().As<IPurchaseProcessor>();
}

// What offers something for an ad, in the lobby or in a level.
void InstallOffers(Container& container, const IFeaturesModel& features)
{
    container.Bind<AdsLoaderController>();
    container.Bind<AdWatcher>();
    container.Bind<PlacementAds>();
    container.Bind<AdPlacementRewardsConfigService>();
    container.Bind<AdPlacementRewardsConfigInitializer>().Order(-1);
    container.Bind<RechargeableAdsAvailabilityAnalyzer>();
    container.Bind<AdsRechargeableRewardsModel>();
    container.Bind<RechargeableAds>();
    if (container.Has<RefillLivesWindowPresenter>()) // a level may cost no lives
    {
        container.Bind<RefillLivesAdPanelPresenter>();
        container.Bind<RefillLivesAdPanelController>();
        container.Bind<RefillLivesAdPanelAnalytics>();
    }
    // AdsLobbyInstaller binds the controller of this popup under the same feature. The two checks
    // have to stay alike, or one half would be bound without the other.
    if (features.IsFeatureEnabled(FeatureType::Inventory))
    {
        // Bound under the interface that windows share and under its own type, so that it can be
        // asked for either way. The tracker below goes by its interface alone.
        container.Bind<PreLevelAdPopupPresenter>().As<IUIFrameWindowPresenter>().AsSelf();
        container.Bind<PreLevelAdPopupAnalyticsTracker>().As<IWindowAnalyticsTracker>();
    }
}

void InstallRemoveAds(Container& container)
{
    container.Bind<RemoveAdsConfigInitializer>().Order(-1);
    container.Bind<RemoveAdsPopupPresenter>().As<IUIFrameWindowPresenter>().AsSelf();
    container.Bind<RemoveAdsLobbyIconPresenter>().As<ILobbyHidableUIPresenter>().AsSelf();
    // AdsProjectInstaller declares this signal. The command is handed to the lambda, which
    // captures nothing and so depends on no local of this function.
    container.Resolve<SignalBus>().Answer<RemoveAdsPopupSignal, ShowRemoveAdsPopupCommand>(
        [](ShowRemoveAdsPopupCommand& command, const RemoveAdsPopupSignal& signal) { command.Execute(signal); });
}

// Needs no feature beyond Ads: the lobby calls it without a further check, and levels don't call
// it.
void InstallHourlyBonus(Container& container)
{
    container.Bind<HourlyBonusConfigService>();
    container.Bind<HourlyBonusConfigInitializer>().Order(-1);
    container.Bind<HourlyBonusModel>();
    container.Bind<HourlyBonusController>();
    container.Bind<HourlyBonusLobbyIconPanelPresenter>().As<ILobbyHidableUIPresenter>().AsSelf();
    container.Bind<HourlyBonusMainPopupPresenter>().As<IUIFrameWindowPresenter>().AsSelf();
    container.Bind<HourlyBonusOnCooldownPresenter>().As<IUIFrameWindowPresenter>().AsSelf();
    container.Bind<HourlyBonusFinalRewardsPopupPresenter>().As<IUIFrameWindowPresenter>().AsSelf();
    container.Bind<HourlyBonusMainPopupAnalyticsTracker>().As<IWindowAnalyticsTracker>();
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
        // Without payments there is no popup and no icon for removing ads. The purchase processor
        // in InstallCommon doesn't go by this feature, but by whether there is a store.
        if (features.IsFeatureEnabled(FeatureType::Payments))
            InstallRemoveAds(container);
        if (features.IsFeatureEnabled(FeatureType::TasksProgression))
        {
            container.Bind<TasksWindowAdPanelPresenter>();
            container.Bind<TasksWindowAdPanelController>();
            container.Bind<TasksWindowAdPanelAnalytics>();
        }
        InstallHourlyBonus(container);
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
        // Asked once, while the level is being set up; a later change neither adds nor takes away
        // these bindings. Only the banner hangs on it: the offers below are bound even for players
        // who are shown no ads, as those are ads they choose to watch.
        if (container.Resolve<IAdsModel>().ShouldShowAds())
        {
            container.Bind<LevelAds>();
            container.Bind<BannerLevelBottomPanelFitter>();
            container.Bind<LevelBannerAdsController>();
        }
        // Has to come after the banner and before the offers. A tournament level with ads on ends
        // here with the common bindings and perhaps a banner, but with no panels and no free
        // boosters.
        if (container.Resolve<LevelsModel>().LevelType != LevelType::Regular)
            return;
        InstallOffers(container, features);
        container.Bind<LevelEndAdPlacementsController>();
        container.Bind<AdsBeforeRetry>().As<ILevelRetryInterlude>();
        container.Bind<OutOfMovesAdPanelPresenter>();
        container.Bind<OutOfMovesAdPanelController>();
        container.Bind<OutOfMovesAdPanelAnalytics>();
        // A free booster needs the inventory panel's activator. In a level without it, the
        // provider, its controller and both trackers stay out together.
        if (container.Has<InventoryPanelItemActivator>())
        {
            container.Bind<AdsBoosterProvider>().As<IBoosterProvider>().AsSelf();
            container.Bind<AdsBoosterAnalyticsTracker>();
            container.Bind<RewardedAdsFreeBoosterController>();
            container.Bind<RewardedAdsFreeBoosterAnalyticsTracker>();
        }
    }
};

// The installers have no name outside this file, so these constants are how the rest of the
// program gets hold of them. Removing one drops its whole set of bindings.
const RegisterNamed<IInstaller, AdsProjectInstaller> AdsProjectInstallerRegistered;
const RegisterNamed<IInstaller, AdsLobbyInstaller> AdsLobbyInstallerRegistered;
const RegisterNamed<IInstaller, AdsLevelInstaller> AdsLevelInstallerRegistered;
}
}
