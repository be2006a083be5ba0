#include "foundation/objects/vector_extensions.h"

#include <limits>

namespace velmora
{
const Vector2EqualityComparer Vector2EqualityComparer::Instance;

Rect GetPointsRectangle(std::span<const Vec2> positions)
{
    constexpr float Infinity = std::numeric_limits<float>::infinity();
    Vec2 min{Infinity, Infinity}, max{-Infinity, -Infinity};
    for (auto [x, y] : positions)
    {
        min = {std::min(min.x, x), std::min(min.y, y)};
        max = {std::max(max.x, x), std::max(max.y, y)};
    }
    return {min.x, min.y, max.x - min.x, max.y - min.y};
}

Vec2 FindCenterPosition(std::span<const Vec2> positions)
{
    return GetPointsRectangle(positions).Center();
}

bool AreFloatsEqual(float expected, float actual, float epsilon)
{
    if (std::isinf(expected) || std::isinf(actual))
        return expected == actual;
    return std::abs(actual - expected) <= std::max({std::abs(actual), std::abs(expected), 1.0f}) * epsilon;
}

bool Vector2EqualityComparer::Equals(Vec2 expected, Vec2 actual) const
{
    return AreFloatsEqual(expected.x, actual.x, _allowedError) && AreFloatsEqual(expected.y, actual.y, _allowedError);
}
}
