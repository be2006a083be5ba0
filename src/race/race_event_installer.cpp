/*
 * Binds the race's classes into the containers of the lobby and of a level, each through its own
 * installer that first asks whether the feature is on. Both begin with InstallRaceModel, so they
 * share one set of configuration and model bindings. The lobby adds rivals, popups, panels and
 * reports; the level adds only the finish controller and the tooltip on quitting.
 */
#include "engine/scene/scene_manager.h"
#include "level/features/features_model.h"
#include "race/level/might_fall_behind_race_event_tooltip.h"
#include "race/level/race_event_finish_controller.h"
#include "race/lobby/race_event_notification_controller.h"
#include "race/lobby/race_event_pre_level_panel.h"
#include "race/lobby/race_event_top_panel.h"
#include "race/reports/race_event_analytics.h"

namespace velmora
{
namespace
{
// What the player has joined, which levels know too.
void InstallRaceModel(Container& container)
{
    // Both installers call this, so what is added here also has to resolve in a level.
    container.Bind<RaceEventConfigService>().As<IRaceEventConfigurationService>();
    container.Bind<RaceEventConfigInitializer>().Order(-1);
    container.Bind<RaceEventLevelsToBeatConfigurationService>().As<IRaceEventLevelsToBeatConfigurationService>();
    container.Bind<RaceEventModel>();
}

// The race against four rivals, in the lobby.
class RaceEventInstaller : public IInstaller
{
public:
    void InstallBindings(Container& container) override
    {
        // Returns before the first binding: with the feature off, this installer leaves none of
        // the race's types in the container.
        if (!container.Resolve<IFeaturesModel>().IsFeatureEnabled(FeatureType::RaceEvent))
            return;
        InstallRaceModel(container);
        // Only the lobby binds this initializer; a level gets the service for the levels to beat
        // without it.
        container.Bind<RaceEventConfigLevelsToBeatInitializer>().Order(-1);
        InstallRivals(container);
        // The icon first, so that it hears of the race that is on.
        container.Bind<RaceEventTopPanelModel>();
        container.Bind<RaceEventTopPanelPresenter>().As<ILobbyHidableUIPresenter>().AsSelf();
        container.Bind<ActiveRaceEventModel>();
        container.Bind<ActiveRaceEventController>();
        InstallPopups(container);
        container.Bind<RaceEventPreLevelPresenter>();
        container.Bind<RaceEventAnalytics>();
        // Asked while installing, so the notifications have to be bound before this installer
        // runs.
        if (container.Has<INotificationsController>())
            container.Bind<RaceEventNotificationController>();
    }

private:
    static void InstallRivals(Container& container)
    {
        container.Bind<RaceEventBotsConfigurationInitializer>().Order(-1);
        container.Bind<RaceEventBotTypeConfigurationInitializer>().Order(-1);
        // IfFree lets an existing binding of the interface stand, here and for the bot types.
        container.Bind<BotsConfigurationService>().As<IBotsConfigurationService>().IfFree();
        container.Bind<BotTypeConfigurationService>().As<IBotTypeConfigurationService>().IfFree();
        container.Bind<CompetitorProvider>();
        container.Bind<RaceEventCompetitorsModel>();
        container.Bind<RaceEventCompetitionController>();
    }
    static void InstallPopups(Container& container)
    {
        container.Bind<RacePrize>();
        container.Bind<RaceEventIntroPopupPresenter>().As<IUIFrameWindowPresenter>().AsSelf();
        container.Bind<RaceEventMainPopupPresenter>().As<IUIFrameWindowPresenter>().AsSelf();
        container.Bind<RaceEventWinPopupPresenter>().As<IUIFrameWindowPresenter>().AsSelf();
        container.Bind<RaceEventLosePopupPresenter>().As<IUIFrameWindowPresenter>().AsSelf();
        container.Bind<RaceEventEndPopupPresenter>().As<IUIFrameWindowPresenter>().AsSelf();
        // Takes the five presenters above by their own types, which is why each is bound with
        // AsSelf besides its interface.
        container.Bind<RaceEventPopups>();
        container.Bind<RaceEventController>().Order(1);
    }
};

// Reminds the player in a level that the others race on.
class RaceEventLevelInstaller : public IInstaller
{
public:
    void InstallBindings(Container& container) override
    {
        // The level is passed to the check, so the answer can depend on it, unlike in the lobby.
        auto& level = container.Resolve<BubbleLevelVo>();
        if (!container.Resolve<IFeaturesModel>().IsFeatureEnabled(FeatureType::RaceEvent, &level))
            return;
        InstallRaceModel(container);
        container.Bind<RaceEventFinishController>();
        container.Bind<MightFallBehindRaceEventTooltipPresenter>().As<IQuitConfirmationTooltipController>().AsSelf();
    }
};
const RegisterNamed<IInstaller, RaceEventInstaller> RaceEventInstallerRegistered;
const RegisterNamed<IInstaller, RaceEventLevelInstaller> RaceEventLevelInstallerRegistered;
}
}
