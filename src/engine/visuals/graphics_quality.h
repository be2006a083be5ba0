#pragma once

#include <array>

namespace engine
{
// How much is drawn of what only looks good.
struct GraphicsQuality
{
    static constexpr int Highest = 3;
    static inline int Level = Highest; // from 0, for weak machines

    // The part of all particles that come in an endless stream: water that sparkles, drifting leaves.
    static float ParticleDensity()
    {
        constexpr std::array Density{0.3f, 0.6f, 1.0f, 1.0f};
        return Density[Level];
    }
};
}
