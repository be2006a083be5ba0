#include "engine/scene/scene_manager.h"
#include "engine/scene/settings.h"
#include "lobby/sounds/lobby_background_music_controller.h"
#include "lobby/sounds/lobby_ui_sound_controller.h"
#include "ui/sounds/common_ui_sound_controller.h"

namespace velmora
{
namespace
{
// Lets the lobby be heard.
class LobbySoundsInstaller : public IInstaller
{
public:
    void InstallBindings(Container& container) override
    {
        container.BindInstance(FindSettings<LobbySoundConfig>("lobby_sounds"));
        container.Bind<LobbyBackgroundMusicController>();
        container.Bind<LobbyUISoundController>();
        container.Bind<CommonUISoundController>();
    }
};
const RegisterNamed<IInstaller, LobbySoundsInstaller> LobbySoundsInstallerRegistered;
}
}
