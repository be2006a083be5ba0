#pragma once

#include "engine/scene/fields.h"
#include "game.h"

namespace velmora
{
struct PaintConfig
{
    // How many steps a splash reaches.
    static constexpr int Radius = 2;

    // The paint takes its next colour so often, give or take half the difference.
    float SecondsBetweenChangingColor = 3;
    float RandomDelayDelta = 0.5f;

    static void Describe(Fields<PaintConfig>& fields)
    {
        fields("secondsBetweenChangingColor", &PaintConfig::SecondsBetweenChangingColor);
        fields("randomDelayDelta", &PaintConfig::RandomDelayDelta);
    }
};
}
