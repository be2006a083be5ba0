#pragma once

#include "engine/scene/scene_manager.h"
#include "game.h"

namespace velmora
{
// Brings into a level what it takes to win it, and what that is worth.
class LevelGoalsInstaller : public IInstaller
{
public:
    void InstallBindings(Container& container) override;
    // Without anything to see, for programs that only play.
    static void InstallCore(Container& container);
};
}
