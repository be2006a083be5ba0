#pragma once

#include "engine/scene/scene_manager.h"
#include "game.h"

namespace velmora
{
// Brings into a level what was decided about the looks of its grid.
class BubblesConfigInstaller : public IInstaller
{
public:
    void InstallBindings(Container& container) override;
};
}
