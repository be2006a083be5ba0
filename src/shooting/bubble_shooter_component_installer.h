#pragma once

#include "engine/scene/scene_manager.h"
#include "game.h"

namespace velmora
{
// Brings the shooter into a level, whose scene has one.
class BubbleShooterComponentInstaller : public IInstaller
{
public:
    void InstallBindings(Container& container) override;
    // Its queue and what it knows, for programs with a shooter of their own.
    static void InstallCore(Container& container);
};
}
