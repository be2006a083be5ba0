#pragma once

#include "engine/scene/scene_manager.h"
#include "game.h"

namespace velmora
{
// What the project knows and tells about a missing network.
class NetworkReachabilityInstaller : public IInstaller
{
public:
    void InstallBindings(Container& container) override;
};
}
