#pragma once

#include "engine/scene/scene_manager.h"
#include "game.h"

namespace velmora
{
// Brings the aim into a level, after the shooter that it belongs to.
class AimInstaller : public IInstaller
{
public:
    void InstallBindings(Container& container) override;
};
}
