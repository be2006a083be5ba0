#pragma once

#include "engine/base/math.h"

#include <cstdint>
#include <span>
#include <vector>

namespace engine
{
// Triangles, three indices each.
struct Mesh
{
    struct Vertex
    {
        Vec2 position;
        Vec2 picture; // from 0 to 1, from the sprite's lower left
        Color color;
    };
    std::vector<Vertex> vertices;
    std::vector<int> indices;
};

struct LinePoint
{
    Vec2 position;
    float width = 0.1f;
    Color color;
};

// How much of a picture a progress bar shows.
struct Fill
{
    enum class Direction : std::uint8_t
    {
        Right, // from the left edge to the right
        Left,
        Up,
        Down,
        Clockwise, // around the centre, from the top
        Counterclockwise
    };
    Direction direction = Direction::Right;
    float amount = 1; // 0 to 1
};

// A line that is round where it bends and at its ends, and fades out over the width of a `pixel` at its edges.
Mesh LineMesh(std::span<const LinePoint> points, float pixel);

Mesh FillMesh(Rect box, Fill fill);
}
