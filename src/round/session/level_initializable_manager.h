#pragma once

#include "engine/container/container.h"
#include "level/session/i_bubble_level_controller.h"

namespace velmora
{
// Starts the parts of the level when its grid is there. One that fails keeps no other from starting.
class LevelInitializableManager
{
public:
    LevelInitializableManager(IBubbleLevelController& level, All<ILevelInitializable> initializables)
        : _level(level)
        , _initializables(std::move(initializables))
    {
        _level.LevelInitialized.Add(this, &LevelInitializableManager::OnLevelInitialized);
    }

private:
    void OnLevelInitialized()
    {
        for (auto* initializable : _initializables)
            Tell(ClassName(typeid(*initializable)), &ILevelInitializable::InitializeLevel, initializable);
    }

    IBubbleLevelController& _level;
    All<ILevelInitializable> _initializables;
};
}
