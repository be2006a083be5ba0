#include "level/features/features_model.h"
#include "rooms/gift/tasks_progression_checkpoint_reached_popup_controller.h"
#include "rooms/lobby/level_room_recorder.h"
#include "rooms/lobby/lobby_tasks.h"
#include "rooms/lobby/lobby_ui_visibility_controller.h"
#include "rooms/lobby/user_activity_track_lobby_resetter.h"
#include "rooms/navigation/rooms_navigation_window.h"
#include "rooms/prices/remote_tasks_config.h"
#include "rooms/rooms_installer.h"
#include "rooms/tasks/present_task_window.h"
#include "rooms/tasks/task_activation_price_controller.h"
#include "rooms/tasks/tasks_analytics_tracker.h"
#include "rooms/unlock/new_area_popup_analytics_tracker.h"

namespace velmora
{
namespace
{
// What the rooms are in the lobby: tasks cost stars, a finished room brings a gift, and the lobby's own buttons lead
// there and make way for the shows.
class RoomsLobbyInstaller : public IInstaller
{
public:
    void InstallBindings(Container& container) override
    {
        RoomsInstaller().InstallBindings(container);
        InstallPrices(container);
        InstallGift(container);
        InstallReports(container);
        container.Bind<TaskNotificationModel>();
        container.Bind<TaskNotificationController>();
        container.Bind<AreasController>();
        container.Bind<LobbyUIVisibilityController>();
        container.Bind<LobbyTasks>().As<ILobbyTasks>();
        container.Bind<LevelRoomRecorder>();
        container.Bind<RoomsDebugOptionsModel>();
        // Without it the room is still there to be seen, but nothing leads to its tasks.
        if (container.Resolve<IFeaturesModel>().IsFeatureEnabled(FeatureType::TasksProgression))
            InstallWaysToTasks(container);
    }

private:
    static void InstallWaysToTasks(Container& container)
    {
        container.Bind<PresentTaskWindowOnTaskFinishTutorialStepPresenter>();
        container.Bind<PresentTaskWindowTutorialStepPresenter>().Order(2);
        container.Bind<TasksButtonProgressionPanelPresenter>().Order(2);
    }

    static void InstallPrices(Container& container)
    {
        container.Bind<RemoteTasksConfigRepository>();
        container.Bind<TasksConfigInitializer>().Order(-1);
        container.Bind<RemoteTasksConfigsApplier>().Order(-1);
        container.Bind<TaskActivationPriceController>();
        container.Bind<StarsTopPanelAnimationsPresenter>();
        container.Bind<NotEnoughStarsWindowController>().As<IUIFrameWindowPresenter>().AsSelf();
    }

    static void InstallGift(Container& container)
    {
        container.Bind<TasksProgressionRewardsConfiguration>().As<ITasksProgressionRewardsConfiguration>().AsSelf();
        container.Bind<TasksProgressionCheckpointReachedPopupController>();
    }

    static void InstallReports(Container& container)
    {
        container.Bind<TasksAnalyticsTracker>().Order(-2); // before what was paid for is done
        container.Bind<NewAreaPopupBiIdProvider>();
        container.Bind<NewAreaPopupAnalyticsTracker>().As<IWindowAnalyticsTracker>();
        container.Bind<UserActivityTrackLobbyResetter>();
    }
};
const RegisterNamed<IInstaller, RoomsLobbyInstaller> RoomsLobbyInstallerRegistered;
}
}
