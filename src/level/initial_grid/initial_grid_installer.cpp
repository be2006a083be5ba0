/*
 * Builds the starting grid while the bindings are being installed and binds the finished result as
 * an instance, so later installers can already resolve it.
 */
#include "engine/container/container.h"
#include "engine/scene/scene_manager.h"
#include "grid/grid_item.h"
#include "level/difficulty/luckiness_model.h"
#include "level/initial_grid/bubble_level_initial_grid_items.h"
#include "level/initial_grid/bubble_recolorer.h"
#include "level/records/failed_levels_model.h"
#include "level/records/levels_model.h"

namespace velmora
{
namespace
{
// Settles with what the level begins, before anything of it is made: some installers look at it.
class InitialGridInstaller : public IInstaller
{
public:
    void InstallBindings(Container& container) override
    {
        // Goes before the build below. The models and the level resolved there must be bound by
        // then, and BubbleRecolorer is bound just ahead for the same reason.
        GridItemIdFactory::Init();
        container.Bind<BubbleRecolorer>();
        container.BindInstance(BuildBubbleLevelInitialGridItems(
            container.Resolve<LevelsModel>(), &container.Resolve<BubbleLevelVo>(),
            container.Resolve<FailedLevelsModel>(), container.Resolve<LuckinessModel>(),
            container.Resolve<BubbleRecolorer>()));
    }
};
const RegisterNamed<IInstaller, InitialGridInstaller> InitialGridInstallerRegistered;
}
}
