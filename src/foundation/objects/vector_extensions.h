#pragma once

#include "engine/base/math.h"
#include "game.h"

#include <span>

namespace velmora
{
constexpr Vec2 WithX(Vec2 v, float x)
{
    return {x, v.y};
}
constexpr Vec2 WithY(Vec2 v, float y)
{
    return {v.x, y};
}

// The upright rectangle around at least one point, and its middle.
Rect GetPointsRectangle(std::span<const Vec2> positions);
Vec2 FindCenterPosition(std::span<const Vec2> positions);

// Large numbers may differ by more.
bool AreFloatsEqual(float expected, float actual, float epsilon);

// Takes points for the same that lie close together.
class Vector2EqualityComparer
{
public:
    static constexpr float DefaultError = 0.0001f;
    static const Vector2EqualityComparer Instance;

    explicit Vector2EqualityComparer(float allowedError = DefaultError)
        : _allowedError(allowedError)
    {
    }
    bool Equals(Vec2 expected, Vec2 actual) const;

private:
    float _allowedError;
};
}
