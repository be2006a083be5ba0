#pragma once

#include "engine/scene/scene_manager.h"
#include "game.h"

namespace velmora
{
// Brings into a level with Diz what he does for the player.
class DizCharacterProgressionInstaller : public IInstaller
{
public:
    void InstallBindings(Container& container) override;
    // What he does to the grid, for programs that only play.
    static void InstallCore(Container& container);
};
}
