#pragma once

#include "engine/scene/template.h"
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
    Template<> PaintEffect;       // over everything that is painted
    Template<> PaintSplashEffect; // once, where the paint was

    static void Describe(Fields<PaintConfig>& fields)
    {
        fields("secondsBetweenChangingColor", &PaintConfig::SecondsBetweenChangingColor);
        fields("randomDelayDelta", &PaintConfig::RandomDelayDelta);
        fields("paintEffect", &PaintConfig::PaintEffect);
        fields("paintSplashEffect", &PaintConfig::PaintSplashEffect);
    }
};
}
