#pragma once

#include "engine/scene/scene_manager.h"
#include "game.h"

namespace velmora
{
// The rooms that the player decorates, task by task, and the ways to the next one and back to those before. What the
// lobby adds to them, RoomsLobbyInstaller brings.
class RoomsInstaller : public IInstaller
{
public:
    void InstallBindings(Container& container) override;

private:
    static void InstallTasks(Container& container);
    static void InstallCompletion(Container& container);
};
}
