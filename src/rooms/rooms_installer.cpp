#include "rooms/rooms_installer.h"

#include "rooms/areas/areas_controller.h"
#include "rooms/gift/tasks_progression_checkpoint_reached_popup_presenter.h"
#include "rooms/navigation/rooms_navigation_window.h"
#include "rooms/tasks/tasks_window_controller.h"
#include "rooms/unlock/room_unlocker.h"
#include "rooms/view/rooms_controller.h"

namespace velmora
{
namespace
{
const RegisterNamed<IInstaller, RoomsInstaller> RoomsInstallerRegistered;
}

void RoomsInstaller::InstallBindings(Container& container)
{
    container.BindInstance(RoomsConfig::Load()).As<IRoomsConfig>();
    container.Bind<RoomModel>();
    container.Bind<RoomPresenter>();
    container.Bind<RoomsController>().As<ILobbyReadiness, ILobbyScreen>();
    InstallTasks(container);
    InstallCompletion(container);
    container.Bind<AreasPresenter>().As<ILobbyScreen>().AsSelf();
    container.Bind<AnimationSkipButtonPresenter>();
    container.Bind<RoomsNavigationWindowPresenter>().As<IUIFrameWindowPresenter>().AsSelf();
}

void RoomsInstaller::InstallTasks(Container& container)
{
    // A task that was paid for is done before the room is shown and before its gift is looked for. It also hears of a
    // click before the price is taken, so that no stars go without a receipt.
    container.Bind<TasksWindowController>().As<ITasksWindowController>().Order(-1);
    container.Bind<TasksWindowPresenter>().As<IUIFrameWindowPresenter>().AsSelf();
    container.Bind<TasksProgressionCheckpointReachedPopupPresenter>()
        .As<IUIFrameWindowPresenter, ITasksProgressionCheckpointReachedPopupPresenter>()
        .AsSelf();
}

void RoomsInstaller::InstallCompletion(Container& container)
{
    container.Bind<RoomCompleter>();
    container.Bind<AreaCompletePopupPresenter>().As<IUIFrameWindowPresenter>().AsSelf();
    container.Bind<NewAreaPopupPresenter>().As<IUIFrameWindowPresenter>().AsSelf();
    container.Bind<NewAreaPopupController>();
    container.Bind<RoomUnlocker>();
    container.Bind<RoomUnlockerLoadingViewPresenter>();
}
}
