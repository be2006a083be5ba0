#pragma once

#include "engine/base/math.h"

namespace engine
{
// The window as everybody may ask for it; it keeps this up to date from frame to frame.
struct Screen
{
    static inline Vec2 Size{540, 960}; // in pixels
    static inline float DotsPerInch = 96;
    static inline bool IsSeen = false; // there is a display that shows it
};
}
