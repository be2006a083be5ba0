#pragma once

#include "engine/base/math.h"

namespace engine
{
// What a camera shows: where it stands in the world, how much it sees and on how many pixels. Screen points are
// pixels from the lower left corner, y up, like the world.
struct View
{
    // The picture is laid out for this shape; a narrower screen sees more height instead of less width.
    static constexpr float NarrowestShape = 9.0f / 16;

    Vec2 position;
    float size = 9.6f; // half the height shown
    float angle = 0;
    Vec2 pixels{540, 960};

    float PixelsPerUnit() const
    {
        float height = 2 * size;
        return std::min(pixels.y / height, pixels.x / (height * NarrowestShape));
    }
    // Width and height of what is shown, in world units.
    Vec2 Extent() const { return pixels / PixelsPerUnit(); }

    Matrix WorldToScreen() const
    {
        float scale = PixelsPerUnit();
        return Matrix::Place(pixels / 2, -angle, {scale, scale}) * Matrix{1, 0, 0, 1, -position.x, -position.y};
    }
    Vec2 ToScreen(Vec2 world) const { return WorldToScreen().Point(world); }
    Vec2 ToWorld(Vec2 screen) const { return WorldToScreen().Inverse().Point(screen); }
};
}
