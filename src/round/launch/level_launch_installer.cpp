/*
 * Binds the level launcher and the popup it opens when another level than the one asked for is
 * played.
 */
#include "engine/container/container.h"
#include "engine/scene/scene_manager.h"
#include "round/launch/level_launcher.h"

namespace velmora
{
namespace
{
// Brings into the project the player's way into the levels.
class LevelLaunchInstaller : public IInstaller
{
public:
    void InstallBindings(Container& container) override
    {
        // Reachable as a window presenter and under its own type, which the launcher's constructor
        // takes.
        container.Bind<ComingSoonLevelsPopupPresenter>().As<IUIFrameWindowPresenter>().AsSelf();
        container.Bind<LevelLauncher>();
    }
};
const RegisterNamed<IInstaller, LevelLaunchInstaller> LevelLaunchInstallerRegistered;
}
}
