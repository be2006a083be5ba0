#include "engine/container/container.h"
#include "engine/scene/scene_manager.h"
#include "lobby/bottom_panel/lobby_bottom_panel_presenter.h"
#include "lobby/counters/coins_top_panel_activity_controller_lobby.h"
#include "lobby/counters/goods_targets_provider.h"
#include "lobby/loading_tips/loading_tip_model.h"
#include "lobby/play/play_next_level_controller.h"
#include "lobby/scene/lobby_initialized_notifier.h"
#include "lobby/scene/lobby_scene_loader.h"
#include "lobby/screens/lobby_screens_presenter.h"
#include "lobby/settings/lobby_game_settings_popup_controller.h"
#include "ui/lobby/lobby_initialized_actions_queue.h"

namespace velmora
{
namespace
{
// Brings into the project the way home.
class LobbyProjectInstaller : public IInstaller
{
public:
    void InstallBindings(Container& container) override
    {
        container.Bind<LobbySceneLoader>().As<ILobbySceneLoader>().IfFree();
        // What a developer has chosen there stays when they come home again.
        container.Bind<LoadingTipsDebugOptionModel>();
    }
};

// Brings into the lobby what is always there. Its services begin in this order: tables are read below 0, features put
// what they want to show into the queue up to 2, and at 3 the queue begins.
class LobbyInstaller : public IInstaller
{
public:
    void InstallBindings(Container& container) override
    {
        container.Bind<LobbyInputLocker>().As<ILobbyInputLocker>().AsSelf();
        container.Bind<DefaultLevelStartCommand>().As<ILevelStartCommand>().IfFree();
        container.Bind<PlayNextLevelController>();
        InstallWindows(container);
        container.Bind<LobbyScreensPresenter>().As<ILobbyHidableUIPresenter, ILobbyScreens>().AsSelf();
        container.Bind<StarsTopPanelController>().As<ILobbyHidableUIPresenter>().AsSelf();
        container.Bind<CoinsTopPanelController>().As<ILobbyHidableUIPresenter>().AsSelf();
        container.Bind<CoinsTopPanelActivityControllerLobby>();
        container.Bind<LobbyTopIconsController>();
        container.Bind<TopIconColumnLeftPresenter>();
        container.Bind<TopIconColumnRightPresenter>();
        InstallRewards(container);
        container.Bind<LobbyBottomPanelPresenter>().As<ILobbyHidableUIPresenter>().AsSelf().Order(2);
        container.Bind<LobbyInitializedActionsQueue>().Order(3);
        container.Bind<LobbyInitializedNotifier>().Order(42);
    }

private:
    // Where won goods fly to.
    static void InstallRewards(Container& container)
    {
        container.Bind<GoodsTargetsProvider>().As<IGoodsTargetsProvider>();
        container.Bind<TasksProgressionCheckpointReachedPopupTargetsProvider>()
            .As<ITasksProgressionCheckpointReachedPopupTargetsProvider>();
    }

    static void InstallWindows(Container& container)
    {
        container.Bind<ComingSoonTasksPopupPresenter>().As<IUIFrameWindowPresenter>().AsSelf();
        container.Bind<UpdateTheAppToPlayLevelWindowPresenter>().As<IUIFrameWindowPresenter>().AsSelf();
        container.Bind<GameSettings>();
        container.Bind<LobbyGameSettingsPopupController>().As<IUIFrameWindowPresenter, ILobbySettings>().AsSelf();
    }
};
const RegisterNamed<IInstaller, LobbyProjectInstaller> LobbyProjectInstallerRegistered;
const RegisterNamed<IInstaller, LobbyInstaller> LobbyInstallerRegistered;
}
}
