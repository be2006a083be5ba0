#pragma once

#include "engine/scene/scene_manager.h"
#include "game.h"

namespace velmora
{
// The level scene's installers, in the order in which its file lists them. What a level's file or a switched-off
// feature doesn't ask for is left out.

// Reads the level's file, which the others look at while they install.
class BubbleLevelVoInstaller : public IInstaller
{
public:
    void InstallBindings(Container& container) override;
};

// The level's services, and its ways to the outside.
class LevelInstaller : public IInstaller
{
public:
    void InstallBindings(Container& container) override;
};

// The level itself: its grid, its controller, its goals and its end.
class BubblesLevelInstaller : public IInstaller
{
public:
    void InstallBindings(Container& container) override;
};

// Coins for the shots that are left, where this is switched on.
class DynamicLevelRewardInstaller : public IInstaller
{
public:
    void InstallBindings(Container& container) override;
};
}
