/*
 * Fits a path between two places by resizing, turning and then moving it. The move comes last
 * because the other two work around the origin, where the path begins.
 */
#include "animation/tweens/path_scaler.h"

#include <stdexcept>

namespace velmora
{
PathScaler::Points PathScaler::ScalePathFromToWithRotation(const Points& points, Vec2 from, Vec2 to)
{
    if (points.empty() || points.back() == Vec2{})
        throw std::invalid_argument("A way that ends where it begins can't be fitted between two places");
    Vec2 end = points.back(), way = to - from;
    // An end of (10, 0) and a way of (0, 20) give a turn of 90 degrees and a scale of 2.
    float turn = std::atan2(Cross(end, way), Dot(end, way)) / DegreesToRadians;
    return MovePath(RotatePath(ScalePath(points, way.Length() / end.Length()), turn), from);
}

PathScaler::Points PathScaler::ScalePath(Points points, float scale)
{
    for (Vec2& point : points)
        point *= scale;
    return points;
}

PathScaler::Points PathScaler::MovePath(Points points, Vec2 start)
{
    for (Vec2& point : points)
        point += start;
    return points;
}

PathScaler::Points PathScaler::RotatePath(Points points, float degrees)
{
    for (Vec2& point : points)
        point = Rotated(point, degrees);
    return points;
}
}
