#pragma once

#include "engine/scene/scene_object.h"
#include "engine/tasks/task.h"
#include "game.h"

namespace velmora
{
// What fills one of the lobby's screens: the room, the areas, the tournaments. Its feature binds it.
class ILobbyScreen
{
public:
    virtual ~ILobbyScreen() = default;
    // One of LobbyScreenIds.
    virtual int ScreenIndex() const = 0;
    // Puts its view there, unless it is there already.
    virtual Task<> OpenAsync(CancellationToken token, Ref<SceneObject> container) = 0;
};
}
