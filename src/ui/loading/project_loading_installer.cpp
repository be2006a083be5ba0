#include "engine/container/container.h"
#include "engine/scene/scene_manager.h"
#include "engine/scene/settings.h"
#include "ui/loading/loading_presenter.h"

namespace velmora
{
namespace
{
// Brings into the project what the player sees while something is loaded.
class ProjectLoadingInstaller : public IInstaller
{
public:
    void InstallBindings(Container& container) override
    {
        container.BindInstance(FindSettings<LoadingViewConfig>("loading_views")).IfFree();
        container.Bind<LoadingPresenter>();
    }
};
const RegisterNamed<IInstaller, ProjectLoadingInstaller> ProjectLoadingInstallerRegistered;
}
}
