#include "round/launch/level_launch_installer.h"

#include "round/launch/level_launcher.h"

namespace velmora
{
namespace
{
const RegisterNamed<IInstaller, LevelLaunchInstaller> LevelLaunchInstallerRegistered;
}

void LevelLaunchInstaller::InstallBindings(Container& container)
{
    if (container.TryResolve<UIFrame>())
        container.Bind<ComingSoonLevelsPopupPresenter>().As<IUIFrameWindowPresenter>().AsSelf();
    container.Bind<LevelLauncher>();
}
}
