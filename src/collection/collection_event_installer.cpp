/*
 * Binds what the collection event needs, in three installers: one for the event type that levels
 * ask for, one for the lobby and one for a level. The lobby and the level each check the feature
 * first and bind nothing when it is off; both then take the same model bindings. The level also
 * resolves the event type, which decides how bubbles are counted and which marks are shown.
 */
#include "collection/config/collection_event_configuration_initializer.h"
#include "collection/debug/collection_event_debug_option_model.h"
#include "collection/level/collection_event_bubble_controllers.h"
#include "collection/level/collection_event_indication_controller.h"
#include "collection/level/collection_event_shots_indication.h"
#include "collection/level/rose_bubbles.h"
#include "collection/level/will_lose_collected_bubbles_tooltip.h"
#include "collection/lobby/collection_event_controller.h"
#include "collection/lobby/collection_event_notification_controller.h"
#include "collection/reports/collection_event_reports.h"
#include "engine/scene/scene_manager.h"
#include "level/features/features_model.h"
#include "ui/windows/screen_ids.h"

namespace velmora
{
namespace
{
// What the player has joined, which levels know too.
void InstallCollectionModel(Container& container)
{
    // Other code asks for the service by its interface, so it is bound as that.
    container.Bind<CollectionEventConfigService>().As<ICollectionEventConfigurationService>();
    // The order here is lower than that of ActiveCollectionEventController below, -2 against -1;
    // the other bindings of this function name none. Keep the two apart in this sense when
    // changing either.
    container.Bind<CollectionEventConfigurationInitializer>().Order(-2);
    container.Bind<CollectionEventModel>();
    container.Bind<ActiveCollectionEventModel>();
    container.Bind<ActiveCollectionEventController>().Order(-1);
    container.Bind<CollectionEventKind>();
}

// What levels hear of the lobby's event.
class CollectionEventProjectInstaller : public IInstaller
{
public:
    // The level installer resolves this container while it installs, so the binding has to be
    // within its reach by then.
    void InstallBindings(Container& container) override { container.Bind<CollectionEventTypeContainer>(); }
};

// The collection in the lobby.
class CollectionEventInstaller : public IInstaller
{
public:
    void InstallBindings(Container& container) override
    {
        // The check comes before the first binding, so with the feature off the lobby gets no part
        // of the collection rather than half of it.
        if (!container.Resolve<IFeaturesModel>().IsFeatureEnabled(FeatureType::CollectionEvent))
            return;
        InstallCollectionModel(container);
        InstallPopups(container);
        container.Bind<CollectionEventPrizes>();
        container.Bind<CollectionEventLobbyPanel>();
        container.Bind<CollectionEventLobbyProgressController>();
        container.Bind<CollectionEventController>();
        container.Bind<CollectionEventAnalyticsTracker>();
        container.Bind<CollectionEventBiIdProvider>();
        // Notifications are optional. The question is asked during installation, so
        // INotificationsController has to be bound before this point to be found.
        if (container.Has<INotificationsController>())
            container.Bind<CollectionEventNotificationController>();
    }

private:
    template <class T>
    static void InstallBar(Container& container, std::string panelId)
    {
        // The word `template` is needed because the type of Bind<T>() depends on T; without it the
        // `<` after As would be read as a comparison. AsSelf keeps the bar available by its own
        // class next to the shared interface.
        container.Bind<T>().template As<ILobbyHidableUIPresenter>().AsSelf().With(std::move(panelId));
    }
    static void InstallPopups(Container& container)
    {
        InstallBar<CollectionEventProgressPresenter>(container, ScreenIds::CollectionEventProgressPanel);
        InstallBar<CollectionEventPopupProgressPresenter>(container, ScreenIds::CollectionEventPopupProgressPanel);
        InstallBar<CollectionEventPopupFullProgressPresenter>(container,
                                                              ScreenIds::CollectionEventPopupFullProgressPanel);
        // Each window is bound twice over, as a window presenter among others and as its own
        // class, so that it can also be asked for directly.
        container.Bind<CollectionEventIntroPopupPresenter>().As<IUIFrameWindowPresenter>().AsSelf();
        container.Bind<CollectionEventRewardPopupPresenter>().As<IUIFrameWindowPresenter>().AsSelf();
        container.Bind<CollectionEventCongratsPresenter>().As<IUIFrameWindowPresenter>().AsSelf();
        container.Bind<CollectionEventEndPopupPresenter>().As<IUIFrameWindowPresenter>().AsSelf();
        container.Bind<CollectionStepsPresenter>().As<IUIFrameWindowPresenter>().AsSelf();
        container.Bind<CollectionEventPopups>();
    }
};

// The collection in a level. What counts follows from the event that the player saw last.
class CollectionEventLevelInstaller : public IInstaller
{
public:
    void InstallBindings(Container& container) override
    {
        auto& level = container.Resolve<BubbleLevelVo>();
        auto& features = container.Resolve<IFeaturesModel>();
        // The level is passed along, so the answer may differ from level to level, unlike the
        // lobby's check, which passes none.
        if (!features.IsFeatureEnabled(FeatureType::CollectionEvent, &level))
            return;
        InstallCollectionModel(container);
        container.Bind<CollectionEventRuntimeModel>();
        container.Bind<CollectionEventDebugOptionModel>();
        // Read once, during installation: the controllers chosen below stay the same for this
        // container, even if the type changes afterwards.
        auto type = container.Resolve<CollectionEventTypeContainer>().CollectionEventType();
        // Exactly one of the two counting controllers is bound. AllBubbles takes the one for
        // falling bubbles; Red and the other colours take the one for destroyed bubbles.
        if (type == CollectionEventType::AllBubbles)
            container.Bind<CollectionEventBubbleFallController>();
        else
            container.Bind<CollectionEventBubbleDestroyController>();
        if (type == CollectionEventType::Red)
            container.Bind<RedCollectionEventProvider>().As<ICustomizedProvider>();
        container.Bind<WillLoseCollectedBubblesTooltipPresenter>().As<IQuitConfirmationTooltipController>().AsSelf();
        // The marks have a feature switch of their own, so a level can count bubbles without
        // showing them.
        if (features.IsFeatureEnabled(FeatureType::CollectionEventIndication, &level))
            InstallMarks(container, type);
    }

private:
    // AllBubbles gets the shots indication and CollectedBubbleView, Red gets CollectedRoseView
    // without the shots indication, and another colour would get CollectedBubbleView without it.
    static void InstallMarks(Container& container, CollectionEventType type)
    {
        container.Bind<CollectionEventIndicationController>();
        if (type == CollectionEventType::AllBubbles)
            container.Bind<CollectionEventShotsIndication>();
        // The pool is limited to the two named classes, so that another user of the same pool type
        // doesn't receive these views.
        container.Bind<ScoreIndicationView::Pool>()
            .With(ScoreIndicationView::TenReady(type == CollectionEventType::Red ? "CollectedRoseView"
                                                                                 : "CollectedBubbleView"))
            .OnlyFor<CollectionEventIndicationController, CollectionEventShotsIndication>();
    }
};
// The installers sit in an unnamed namespace, so other sources can't name them; these constants
// register them under IInstaller.
const RegisterNamed<IInstaller, CollectionEventProjectInstaller> CollectionEventProjectInstallerRegistered;
const RegisterNamed<IInstaller, CollectionEventInstaller> CollectionEventInstallerRegistered;
const RegisterNamed<IInstaller, CollectionEventLevelInstaller> CollectionEventLevelInstallerRegistered;
}
}
