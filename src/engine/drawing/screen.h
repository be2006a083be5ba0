#pragma once

#include "engine/base/math.h"

namespace engine
{
// The window's size in pixels, as everybody may ask for it. The window keeps it up to date from frame to frame.
struct Screen
{
    static inline Vec2 Size{540, 960};
};
}
