#include "engine/scene/scene_manager.h"
#include "level/features/features_model.h"
#include "rooms/lobby/lobby_tasks.h"
#include "rooms/lobby/lobby_ui_visibility_controller.h"
#include "rooms/lobby/user_activity_track_lobby_resetter.h"
#include "rooms/navigation/rooms_navigation_window.h"
#include "rooms/prices/remote_tasks_config.h"
#include "rooms/unlock/new_area_popup_analytics_tracker.h"
#include "rooms/unlock/room_unlocker.h"
#include "rooms/view/rooms_controller.h"

namespace velmora
{
namespace
{
// Puts the room into the lobby that the player decorates, and the ways to the next one and back to those before. It
// stands behind the installer of the tasks window, which leads there.
class RoomsInstaller : public IInstaller
{
public:
    void InstallBindings(Container& container) override
    {
        if (!container.Resolve<IFeaturesModel>().IsFeatureEnabled(FeatureType::TasksProgression))
            return;
        container.BindInstance(RoomsConfig::Load()).As<IRoomsConfig>();
        container.Bind<RoomModel>();
        container.Bind<RoomPresenter>();
        container.Bind<RoomsController>().As<ILobbyReadiness, ILobbyScreen>();
        container.Bind<RemoteTasksConfigRepository>();
        container.Bind<TasksConfigInitializer>().Order(-1);
        container.Bind<RemoteTasksConfigsApplier>().Order(-1);
        InstallCompletion(container);
        InstallAreas(container);
        container.Bind<LobbyUIVisibilityController>();
        container.Bind<RoomsNavigationWindowPresenter>().As<IUIFrameWindowPresenter>().AsSelf();
        container.Bind<RoomsDebugOptionsModel>();
        if (container.Has<ITasksWindowController>())
        {
            container.Bind<LobbyTasks>().As<ILobbyTasks>();
            container.Bind<UserActivityTrackLobbyResetter>();
            container.Bind<TasksButtonProgressionPanelPresenter>().Order(2);
        }
    }

private:
    static void InstallCompletion(Container& container)
    {
        container.Bind<RoomCompleter>();
        container.Bind<AreaCompletePopupPresenter>().As<IUIFrameWindowPresenter>().AsSelf();
        container.Bind<NewAreaPopupPresenter>().As<IUIFrameWindowPresenter>().AsSelf();
        container.Bind<NewAreaPopupController>();
        container.Bind<NewAreaPopupBiIdProvider>();
        container.Bind<NewAreaPopupAnalyticsTracker>().As<IWindowAnalyticsTracker>();
        container.Bind<RoomUnlocker>();
        container.Bind<RoomUnlockerLoadingViewPresenter>();
    }

    static void InstallAreas(Container& container)
    {
        container.Bind<AreasPresenter>().As<ILobbyScreen>().AsSelf();
        container.Bind<AnimationSkipButtonPresenter>();
        container.Bind<AreasController>();
    }
};
const RegisterNamed<IInstaller, RoomsInstaller> RoomsInstallerRegistered;
}
}
