#include "engine/container/container.h"
#include "engine/scene/scene_manager.h"
#include "lobby/intro/lobby_intro_controller.h"
#include "lobby/intro/progress_elsewhere_controller.h"

namespace velmora
{
namespace
{
// Brings what greets the player into the first lobby after the start, and into each what looks after their progress.
class LobbyIntroInstaller : public IInstaller
{
public:
    void InstallBindings(Container& container) override
    {
        container.Bind<ProgressElsewhereController>();
        if (!container.Resolve<ISceneLoaderHistory>().CameFrom(SceneNames::Init))
            return;
        container.Bind<LobbyIntroPopupPresenter>().As<IUIFrameWindowPresenter>().AsSelf();
        container.Bind<LobbyIntroController>();
    }
};
const RegisterNamed<IInstaller, LobbyIntroInstaller> LobbyIntroInstallerRegistered;
}
}
