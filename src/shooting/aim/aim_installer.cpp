#include "engine/container/container.h"
#include "engine/scene/scene_manager.h"
#include "shooting/aim/aim_controller.h"
#include "shooting/aim/aim_line_points_calculator.h"
#include "shooting/aim/aim_line_presenter.h"
#include "shooting/aim/aim_model.h"
#include "shooting/aim/column_booster_matcher.h"
#include "shooting/aim/grid_snapper.h"

namespace velmora
{
namespace
{
// Brings the aim into a level. It comes after the shooter that it belongs to: what the aim is shown at has to be there.
class AimInstaller : public IInstaller
{
public:
    void InstallBindings(Container& container) override
    {
        container.Bind<AimHelperSettings>();
        container.Bind<AimHelperContainerModel>();
        container.Bind<AimLinePointsCalculator>().As<IAimLinePointsCalculator>();
        container.Bind<GridSnapper>();
        container.Bind<AimLineDebugUtil>();
        container.Bind<AimModel>().As<IAimModel>();
        container.Bind<AimLimiter>();
        container.Bind<AimLimiterModel>();
        container.Bind<AimInput>();
        container.Bind<AimController>().As<ILevelInitializable>().AsSelf();
        container.Bind<ColumnBoosterMatcher>().As<IBoosterMatcher>().AsSelf();
        container.Bind<AimLinePresenter>().As<ILevelInitializable>();
        container.Bind<AimHelper>().As<ILevelInitializable>().AsSelf();
    }
};
const RegisterNamed<IInstaller, AimInstaller> AimInstallerRegistered;
}
}
