/*
 * Binds the personal offers into the container, once for the lobby and once for levels. Both
 * installers first call the shared function, which binds the model, the windows, the purchase
 * handling and the trigger processor, or nothing at all when a feature is off. Its result decides
 * whether they add their own triggers, which depend on those shared parts.
 */
#include "engine/scene/scene_manager.h"
#include "level/features/features_model.h"
#include "offers/personal/personal_offer_level_start.h"
#include "offers/personal/personal_offer_purchase_processor.h"
#include "offers/personal/personal_offer_retry.h"
#include "offers/personal/personal_offer_top_panel.h"
#include "offers/personal/personal_offer_triggers.h"

namespace velmora
{
namespace
{
// What the lobby and levels share. False while nobody is offered anything. It stands before the piggy bank, which gives
// way to an offer that comes at the same moment.
bool InstallPersonalOffers(Container& container)
{
    // Resolved while bindings are still being made, so the features model must have been bound by
    // then.
    auto& features = container.Resolve<IFeaturesModel>();
    if (!features.IsFeatureEnabled(FeatureType::PersonalOffer) || !features.IsFeatureEnabled(FeatureType::Payments))
        return false;
    container.Bind<PersonalOfferConfigurationService>().IfFree();
    container.Bind<PersonalOfferConfigurationInitializer>().Order(-1);
    container.Bind<PersonalOfferModel>();
    container.Bind<PersonalOfferPurchaseProcessor>().As<IPurchaseProcessor>();
    // Bound twice over: under the interface it counts among the window presenters, and under its
    // own type it can be handed to PersonalOfferActivityController, whose constructor asks for
    // exactly that class.
    container.Bind<PersonalOfferPresenter>().As<IUIFrameWindowPresenter>().AsSelf();
    container.Bind<PersonalOfferPresenterAnalyticsTracker>().As<IWindowAnalyticsTracker>();
    container.Bind<PurchaseSuccessPersonalPopupPresenter>().As<IUIFrameWindowPresenter>().AsSelf();
    container.Bind<PersonalOfferActivityController>();
    container.Bind<CoinsTopPanelActivityPersonalOfferController>();
    container.Bind<PersonalOfferTriggerProcessor>().As<IPersonalOfferTriggerProcessor>();
    container.Bind<PersonalOfferStoreClosedTriggerController>();
    return true;
}

class PersonalOfferInstaller : public IInstaller
{
public:
    void InstallBindings(Container& container) override
    {
        if (!InstallPersonalOffers(container))
            return;
        container.Bind<PersonalOfferDeprecatedPlayerPrefsCleaner>();
        container.Bind<PersonalOfferLobbyTriggersController>();
        container.Bind<PersonalOfferLevelStartTriggerController>();
        container.Bind<PersonalOfferTopPanelPresenter>().As<ILobbyHidableUIPresenter>().AsSelf();
    }
};

class PersonalOfferLevelInstaller : public IInstaller
{
public:
    void InstallBindings(Container& container) override
    {
        // A level gets only the offer before a retry; the launch button and the top panel icon are
        // left to the lobby.
        if (InstallPersonalOffers(container))
            container.Bind<PersonalOfferBeforeRetry>().As<ILevelRetryInterlude>();
    }
};
// Constructing these two objects is what registers the installers; nothing here refers to them
// again.
const RegisterNamed<IInstaller, PersonalOfferInstaller> PersonalOfferInstallerRegistered;
const RegisterNamed<IInstaller, PersonalOfferLevelInstaller> PersonalOfferLevelInstallerRegistered;
}
}
