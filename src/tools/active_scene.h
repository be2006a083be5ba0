#pragma once

#include "foundation/scenes/i_lobby_scene_loader.h"
#include "foundation/scenes/scene_loader.h"

namespace velmora
{
// Begins the present scene anew, for who has changed something of it.
class ActiveSceneReloader
{
public:
    ActiveSceneReloader(SceneReloader& reloader, ILobbySceneLoader& lobby)
        : _reloader(reloader)
        , _lobby(lobby)
    {
    }
    Task<> ExecuteAsync()
    {
        return SceneManager::ActiveName() == SceneNames::Lobby ? _lobby.LoadAsync() : _reloader.ExecuteAsync();
    }

private:
    SceneReloader& _reloader;
    ILobbySceneLoader& _lobby;
};
}
