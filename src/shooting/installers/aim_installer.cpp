#include "shooting/installers/aim_installer.h"

#include "shooting/aim/aim_controller.h"
#include "shooting/aim/aim_line_presenter.h"
#include "shooting/aim/aim_model.h"
#include "shooting/aim/column_booster_matcher.h"
#include "shooting/aim/grid_snapper.h"

namespace velmora
{
namespace
{
const RegisterNamed<IInstaller, AimInstaller> AimInstallerRegistered;
}

void AimInstaller::InstallBindings(Container& container)
{
    container.Bind<AimHelperSettings>();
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
}
