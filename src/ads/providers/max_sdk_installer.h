#pragma once

#include "game.h"

namespace engine
{
class Container;
}

namespace velmora
{
// What each scene with ads needs of the network.
struct MaxSdkInstaller
{
    // Ads are pretended. To be set before the game starts.
    static inline bool IsTest = false;

    static void InstallBindings(Container& container);
};
}
