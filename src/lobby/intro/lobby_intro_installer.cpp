#include "engine/container/container.h"
#include "engine/scene/scene_manager.h"
#include "lobby/intro/lobby_intro_controller.h"

namespace velmora
{
namespace
{
// Brings what greets the player into the first lobby after the start.
class LobbyIntroInstaller : public IInstaller
{
public:
    void InstallBindings(Container& container) override
    {
        auto& left = container.Resolve<ISceneLoaderHistory>().PreviousSceneNames();
        if (left.empty() || left.back() != SceneNames::Init)
            return;
        container.Bind<LobbyIntroPopupPresenter>().As<IUIFrameWindowPresenter>().AsSelf();
        container.Bind<LobbyIntroController>();
    }
};
const RegisterNamed<IInstaller, LobbyIntroInstaller> LobbyIntroInstallerRegistered;
}
}
