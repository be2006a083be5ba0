#include "shooting/installers/aim_installer.h"

#include "shooting/aim/aim_controller.h"
#include "shooting/aim/aim_line_presenter.h"
#include "shooting/aim/aim_model.h"
#include "shooting/aim/grid_snapper.h"

namespace velmora
{
namespace
{
const RegisterNamed<IInstaller, AimInstaller> Registered;
}

void AimInstaller::InstallBindings(Container& container)
{
    container.Bind<AimHelperSettings>();
    container.Bind<GridSnapper>();
    container.Bind<AimLineDebugUtil>();
    container.Bind<AimModel>().As<IAimModel>();
    container.Bind<AimLimiter>().As<IInitializable, IDisposable>();
    container.Bind<AimLimiterModel>();
    container.Bind<AimInput>();
    container.Bind<AimController>().As<ILevelInitializable, IDisposable>().AsSelf();
    container.Bind<AimLinePresenter>().As<ILevelInitializable, IDisposable>();
    container.Bind<AimHelper>().As<ILevelInitializable, ITickable>().AsSelf();
}
}
