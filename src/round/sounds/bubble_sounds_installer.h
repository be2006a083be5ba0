#pragma once

#include "engine/scene/scene_manager.h"
#include "game.h"

namespace velmora
{
// Lets a level be heard.
class BubbleSoundsInstaller : public IInstaller
{
public:
    void InstallBindings(Container& container) override;
};
}
