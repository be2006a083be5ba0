#pragma once

#include "game.h"

#include "engine/base/math.h"

#include <vector>

namespace velmora
{
// Fits a drawn way to where something flies.
struct PathScaler
{
    using Points = std::vector<Vec2>;

    // The same shape, turned and resized so that it leads from one place to the other. The points are seen from where
    // the way begins; the last one must lie elsewhere.
    static Points ScalePathFromToWithRotation(const Points& points, Vec2 from, Vec2 to);
    static Points ScalePath(Points points, float scale);
    static Points MovePath(Points points, Vec2 start);
    static Points RotatePath(Points points, float degrees);
};
}
