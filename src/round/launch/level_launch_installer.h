#pragma once

#include "engine/scene/scene_manager.h"
#include "game.h"

namespace velmora
{
// The project's way into the levels.
class LevelLaunchInstaller : public IInstaller
{
public:
    void InstallBindings(Container& container) override;
};
}
