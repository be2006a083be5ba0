#include "startup/init/init_installer.h"

#include "startup/init/app_init_command.h"

namespace velmora
{
namespace
{
const RegisterNamed<IInstaller, InitInstaller> InitInstallerRegistered;
}

void InitInstaller::InstallBindings(Container& container)
{
    container.Bind<InitialSceneLoader>();
    container.Bind<AppInitCommand>();
    container.Bind<OnAppLaunchReliableActionsInvoker>();
}
}
