#include "engine/events/signal_bus.h"
#include "engine/scene/scene_manager.h"
#include "round/scene/level_scene_loader.h"
#include "round/scene/level_success_command.h"

namespace velmora
{
namespace
{
// Brings into the project the way into a level, and the news that one was won.
class RoundProjectInstaller : public IInstaller
{
public:
    void InstallBindings(Container& container) override
    {
        container.Resolve<SignalBus>().Declare<LevelWonSignal>();
        container.Resolve<SignalBus>().Declare<LevelSuccessSignal>();
        container.Bind<LevelSceneLoader>().As<ILevelSceneLoader>().IfFree();
    }
};
const RegisterNamed<IInstaller, RoundProjectInstaller> RoundProjectInstallerRegistered;
}
}
