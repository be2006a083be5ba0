#pragma once

#include "engine/scene/scene_manager.h"
#include "game.h"

namespace velmora
{
// How poison or ice spreads in a level. Who asks for that before the rules are there runs this earlier.
class SpreadingBubblesInstaller : public IInstaller
{
public:
    void InstallBindings(Container& container) override;
};

// Brings the rules of the game into a level: those that every level plays by, and those for the items that it begins
// with. It needs the level's shape, sizes, settings, starting grid and characters.
class BubbleMatchersInstaller : public IInstaller
{
public:
    void InstallBindings(Container& container) override;
};
}
