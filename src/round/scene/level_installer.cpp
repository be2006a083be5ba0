#include "engine/container/async_initializable.h"
#include "engine/events/signal_bus.h"
#include "engine/scene/bind_from_scene.h"
#include "engine/scene/scene_manager.h"
#include "round/scene/bubble_module_service.h"
#include "round/scene/level_bootstrapper.h"
#include "round/scene/level_success_command.h"
#include "round/scene/player_commit_to_level_controller.h"
#include "round/scene/user_activity_track_level_resetter.h"
#include "round/top_panel/coins_top_panel_activity_controller_bubbles.h"
#include "round/top_panel/level_top_panel_presenter.h"

namespace velmora
{
namespace
{
// Brings into a level its ways to the outside, and the panels around it.
class LevelInstaller : public IInstaller
{
public:
    void InstallBindings(Container& container) override
    {
        container.Bind<AsyncInitializableManager>();
        container.Bind<LevelBootstrapper>().As<IAsyncInitializable>();
        container.Bind<LevelExit>();
        container.Bind<BubbleModuleService>();
        container.Bind<LevelEnvelopeParametersBuilder>();
        container.Bind<PlayerCommitToLevelController>();
        container.Bind<UserActivityTrackLevelResetter>();
        container.Bind<DefaultLevelStartCommand>().As<ILevelStartCommand>().IfFree();
        container.Resolve<SignalBus>().Answer<LevelWonSignal, LevelSuccessCommand>();
        BindFromScene<LevelTopPanelView>(container);
        container.Bind<LevelTopPanelPresenter>().As<ILevelInitializable>().AsSelf();
        container.Bind<CoinsTopPanelController>();
        container.Bind<CoinsTopPanelActivityControllerBubbles>();
    }
};
const RegisterNamed<IInstaller, LevelInstaller> LevelInstallerRegistered;
}
}
