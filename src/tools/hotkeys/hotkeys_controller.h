#pragma once

#include "engine/container/lifecycle.h"
#include "engine/events/signal_bus.h"
#include "foundation/loading/loading_controller.h"
#include "tools/active_scene.h"

#include <functional>

namespace velmora
{
// Shortcuts for developers, while a Ctrl or Alt key is held:
//
//     E  the level editor          D  the shot's size, while somebody aims
//     L  the lobby                 A  how the aim is found
//     R  the present scene anew    G  the numbers of a level's cells
//     S  save the editor's level   T  save it to the desktop
class HotkeysController : public ITickable
{
public:
    HotkeysController(ISceneLoader& sceneLoader, ActiveSceneReloader& scene, SignalBus& signals,
                      ILobbySceneLoader& lobby, LoadingController& loading)
        : _sceneLoader(sceneLoader)
        , _scene(scene)
        , _signals(signals)
        , _lobby(lobby)
        , _loading(loading)
    {
    }
    void Tick() override;

private:
    Task<> GoAsync(std::function<Task<>()> go);

    ISceneLoader& _sceneLoader;
    ActiveSceneReloader& _scene;
    SignalBus& _signals;
    ILobbySceneLoader& _lobby;
    LoadingController& _loading;
};
}
