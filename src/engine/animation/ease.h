#pragma once

#include <cstdint>

namespace engine
{
// How a change goes on its way: "In" starts slowly, "Out" ends slowly, "InOut" does both. Back goes a little too far,
// Elastic swings around the end, Bounce falls onto it, Flash goes there, back and there again.
enum class Ease : std::uint8_t
{
    Linear,
    InSine,
    OutSine,
    InOutSine,
    InQuad,
    OutQuad,
    InOutQuad,
    InCubic,
    OutCubic,
    InOutCubic,
    InQuart,
    OutQuart,
    InOutQuart,
    InQuint,
    OutQuint,
    InOutQuint,
    InExpo,
    OutExpo,
    InOutExpo,
    InCirc,
    OutCirc,
    InOutCirc,
    InElastic,
    OutElastic,
    InOutElastic,
    InBack,
    OutBack,
    InOutBack,
    InBounce,
    OutBounce,
    InOutBounce,
    InFlash,
    OutFlash,
    InOutFlash,
    Flash
};

// How much of the change has happened after this part of the time: 0 at 0 and 1 at 1.
float Eased(Ease ease, float part);
}
