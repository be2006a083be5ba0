#pragma once

#include "engine/scene/scene_manager.h"
#include "game.h"

namespace velmora
{
// Brings the settings of the bubble game into a level, and what the grid, its rules and its pictures stand on.
class BubblesGameSettingsInstaller : public IInstaller
{
public:
    void InstallBindings(Container& container) override;
};
}
