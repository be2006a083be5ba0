#pragma once

#include "engine/scene/scene_manager.h"
#include "game.h"

namespace velmora
{
// The services of the first scene, which starts the game.
class InitInstaller : public IInstaller
{
public:
    void InstallBindings(Container& container) override;
};
}
