#include "engine/scene/scene_manager.h"
#include "foundation/loading/loading_controller.h"
#include "foundation/scenes/scene_loader.h"
#include "foundation/scenes/scene_loader_controller.h"

namespace velmora
{
namespace
{
// Brings into the project the ways from one scene to the next.
class ProjectSceneInstaller : public IInstaller
{
public:
    void InstallBindings(Container& container) override
    {
        container.Bind<SceneLoader>().As<ISceneLoader>().IfFree();
        container.Bind<SceneLoaderController>();
        container.Bind<SceneLoaderHistory>().As<ISceneLoaderHistory>().IfFree();
        container.Bind<PreviousSceneModel>();
        container.Bind<SavePreviousSceneController>();
        container.Bind<SceneReloader>();
        container.Bind<LoadingController>();
    }
};
const RegisterNamed<IInstaller, ProjectSceneInstaller> ProjectSceneInstallerRegistered;
}
}
