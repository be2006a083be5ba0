#pragma once

#include "engine/scene/scene_manager.h"
#include "game.h"

namespace velmora
{
// Brings into a level what a shot does: the rules that find it out and the executors that play it. What the level
// begins with decides on some of them, so its starting grid has to be there.
class BubbleActionInstaller : public IInstaller
{
public:
    void InstallBindings(Container& container) override;
};
}
