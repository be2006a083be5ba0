#include "engine/scene/scene_manager.h"
#include "round/generate_rows/generate_rows_add_grid_item_executor.h"
#include "round/generate_rows/generate_rows_controller.h"
#include "round/generate_rows/generate_rows_matcher.h"

namespace velmora
{
namespace
{
// Lets rows come in on top of the grid where the level's file says so. In such a level the shots don't run out, a
// bubble may hang on the ceiling alone, and the grid has no end at its top: the installers of these three leave them
// out.
class GenerateRowsInstaller : public IInstaller
{
public:
    void InstallBindings(Container& container) override
    {
        auto& config = container.Resolve<BubbleLevelVo>().GenerateRowsConfig;
        if (!config)
            return;
        container.BindInstance(std::ref(*config));
        container.Bind<GenerateRowsModel>();
        container.Bind<GenerateRowsController>().As<IAsyncInitializable>().AsSelf();
        container.Bind<RemainedMissedMatchesPanelPresenter>();
        container.Bind<GenerateRowsMatcher>().As<IBubbleMatcher>();
        container.Bind<GenerateRowsAddGridItemExecutor>().As<IAddGridItemExecutor>();
    }
};
const RegisterNamed<IInstaller, GenerateRowsInstaller> GenerateRowsInstallerRegistered;
}
}
