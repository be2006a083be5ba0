/*
 * Plain value types for 2D geometry and colour, with the arithmetic on them. Vec2 is the base:
 * rectangles give their centre and size as one, and Matrix maps points and directions with it.
 * Placements are combined by multiplying, the outer one on the left, and undone by Inverse().
 */
#pragma once

#include <algorithm>
#include <cmath>
#include <cstdint>
#include <functional>
#include <numbers>

// Points, colours, rectangles and placements. The world's y points up; angles are degrees, counter-clockwise.
namespace engine
{
inline constexpr float DegreesToRadians = std::numbers::pi_v<float> / 180;

struct Vec2
{
    float x = 0;
    float y = 0;

    constexpr Vec2& operator+=(Vec2 o) { return x += o.x, y += o.y, *this; }
    constexpr Vec2& operator-=(Vec2 o) { return x -= o.x, y -= o.y, *this; }
    constexpr Vec2& operator*=(float f) { return x *= f, y *= f, *this; }
    constexpr bool operator==(const Vec2&) const = default;

    float Length() const { return std::hypot(x, y); }
    // Saves the root where lengths are only compared.
    constexpr float SquaredLength() const { return x * x + y * y; }
    // Zero stays zero.
    Vec2 Normalized() const
    {
        float length = Length();
        // Anything up to 0.00001 long counts as zero, so rounding noise doesn't turn into a
        // direction.
        return length > 1e-5f ? Vec2{x / length, y / length} : Vec2{};
    }
};

constexpr Vec2 operator+(Vec2 a, Vec2 b)
{
    return {a.x + b.x, a.y + b.y};
}
constexpr Vec2 operator-(Vec2 a, Vec2 b)
{
    return {a.x - b.x, a.y - b.y};
}
constexpr Vec2 operator-(Vec2 a)
{
    return {-a.x, -a.y};
}
constexpr Vec2 operator*(Vec2 a, float f)
{
    return {a.x * f, a.y * f};
}
constexpr Vec2 operator*(float f, Vec2 a)
{
    return a * f;
}
constexpr Vec2 operator/(Vec2 a, float f)
{
    return {a.x / f, a.y / f};
}
// Part by part: (2, 3) and (4, 5) give (8, 15).
constexpr Vec2 Scaled(Vec2 a, Vec2 b)
{
    return {a.x * b.x, a.y * b.y};
}
constexpr float Dot(Vec2 a, Vec2 b)
{
    return a.x * b.x + a.y * b.y;
}
// Positive when b lies counter-clockwise of a, negative when clockwise, zero when they are
// parallel: (1, 0) and (0, 1) give 1.
constexpr float Cross(Vec2 a, Vec2 b)
{
    return a.x * b.y - a.y * b.x;
}
inline float Distance(Vec2 a, Vec2 b)
{
    return (a - b).Length();
}
// t isn't clamped: from 0 to 10, 1.5 gives 15.
constexpr float Lerp(float a, float b, float t)
{
    return a + (b - a) * t;
}
constexpr Vec2 Lerp(Vec2 a, Vec2 b, float t)
{
    return a + (b - a) * t;
}
// The normal must have length one. (1, -1) against (0, 1) has the dot product -1, so (0, -2) is
// taken away and (1, 1) remains.
inline Vec2 Reflected(Vec2 direction, Vec2 normal)
{
    return direction - normal * (2 * Dot(direction, normal));
}
inline Vec2 Rotated(Vec2 v, float degrees)
{
    float c = std::cos(degrees * DegreesToRadians), s = std::sin(degrees * DegreesToRadians);
    return {v.x * c - v.y * s, v.x * s + v.y * c};
}

struct Vec2Int
{
    int x = 0;
    int y = 0;
    // Orders by x first, then by y.
    constexpr auto operator<=>(const Vec2Int&) const = default;
};

// Each part from 0 to 1.
struct Color
{
    float r = 1, g = 1, b = 1, a = 1;
    constexpr bool operator==(const Color&) const = default;
    constexpr Color WithAlpha(float alpha) const { return {r, g, b, alpha}; }
};
// Tints: white leaves the other colour as it is. Alpha is multiplied too, so two halves give a
// quarter.
constexpr Color operator*(Color a, Color b)
{
    return {a.r * b.r, a.g * b.g, a.b * b.b, a.a * b.a};
}
constexpr Color Lerp(Color a, Color b, float t)
{
    return {Lerp(a.r, b.r, t), Lerp(a.g, b.g, t), Lerp(a.b, b.b, t), Lerp(a.a, b.a, t)};
}

// A rectangle by its lower left corner and its size.
struct Rect
{
    float x = 0, y = 0, width = 0, height = 0;
    constexpr bool operator==(const Rect&) const = default;
    constexpr Vec2 Center() const { return {x + width / 2, y + height / 2}; }
    constexpr Vec2 Size() const { return {width, height}; }
    constexpr float Right() const { return x + width; }
    constexpr float Top() const { return y + height; }
    // All four edges belong to it, so a point on the border between two neighbours is in both.
    constexpr bool Contains(Vec2 p) const { return p.x >= x && p.x <= Right() && p.y >= y && p.y <= Top(); }
    static constexpr Rect Around(Vec2 center, Vec2 size)
    {
        return {center.x - size.x / 2, center.y - size.y / 2, size.x, size.y};
    }
};

// A placement in the plane: p -> (a c; b d) p + (x, y).
struct Matrix
{
    float a = 1, b = 0, c = 0, d = 1, x = 0, y = 0;
    constexpr bool operator==(const Matrix&) const = default;

    // Scales first, then turns, then moves. With position (10, 0), 90 degrees and scale (2, 1),
    // the point (1, 0) becomes (2, 0), then (0, 2), then (10, 2).
    static Matrix Place(Vec2 position, float degrees, Vec2 scale)
    {
        float cos = std::cos(degrees * DegreesToRadians), sin = std::sin(degrees * DegreesToRadians);
        return {cos * scale.x, sin * scale.x, -sin * scale.y, cos * scale.y, position.x, position.y};
    }
    constexpr Vec2 Point(Vec2 p) const { return {a * p.x + c * p.y + x, b * p.x + d * p.y + y}; }
    // Leaves out the shift, as a direction has no place.
    constexpr Vec2 Direction(Vec2 v) const { return {a * v.x + c * v.y, b * v.x + d * v.y}; }
    // How much areas grow; negative when the placement mirrors.
    constexpr float Determinant() const { return a * d - b * c; }
    // A placement squeezed to nothing has no inverse; everything maps to its origin then.
    constexpr Matrix Inverse() const
    {
        float det = Determinant();
        if (det == 0)
            return {0, 0, 0, 0, 0, 0};
        Matrix m{d / det, -b / det, -c / det, a / det, 0, 0};
        // The inverse has to bring (x, y) back to zero, so its shift is minus what its turned and
        // scaled part makes of that point. Scale 2 with shift (10, 0) gives scale 0.5 and shift
        // (-5, 0): 12 goes back to 1.
        Vec2 o = m.Direction({x, y});
        m.x = -o.x, m.y = -o.y;
        return m;
    }
};
// First `inner`, then `outer`.
constexpr Matrix operator*(const Matrix& outer, const Matrix& inner)
{
    // The columns of `inner` are directions and its shift is a point, so only the shift picks up
    // the shift of `outer`.
    Vec2 i = outer.Direction({inner.a, inner.b}), j = outer.Direction({inner.c, inner.d});
    Vec2 o = outer.Point({inner.x, inner.y});
    return {i.x, i.y, j.x, j.y, o.x, o.y};
}
}

template <>
struct std::hash<engine::Vec2Int>
{
    std::size_t operator()(engine::Vec2Int v) const
    {
        // y fills the upper 32 bits and x the lower. Without the step through uint32_t, a negative
        // x would be widened with ones and wipe out y.
        return static_cast<std::size_t>(static_cast<std::uint32_t>(v.y)) << 32 | static_cast<std::uint32_t>(v.x);
    }
};
