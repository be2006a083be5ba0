#pragma once

#include "engine/scene/scene_manager.h"
#include "game.h"

namespace velmora
{
// Water that rises and drains, for levels that can be lost by it.
class SinkInstaller : public IInstaller
{
public:
    void InstallBindings(Container& container) override;
};
}
