#pragma once

#include "engine/scene/scene_manager.h"
#include "game.h"

namespace velmora
{
// Fills the project container: the services that every scene stands on. The order counts where one of them is asked
// while others are still being bound, and where consumers of configuration files read one after the other. What a
// test has bound before stays.
class ProjectInstaller : public IInstaller
{
public:
    void InstallBindings(Container& container) override;

private:
    static void InstallConfigs(Container& container);
    static void InstallSignals(Container& container);
    static void InstallScenes(Container& container);
    static void InstallUser(Container& container);
    static void InstallFeatures(Container& container);
    static void InstallInterface(Container& container);
};
}
