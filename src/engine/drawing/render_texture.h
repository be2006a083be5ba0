#pragma once

#include "engine/base/math.h"

#include <memory>

struct SDL_Texture;

namespace engine
{
// A picture that the game draws itself: a camera shows into it, sprites show it. It takes memory on the graphics
// card from the first drawing until its last owner lets go.
struct RenderTexture
{
    explicit RenderTexture(Vec2Int pixels)
        : size(pixels)
    {
    }
    const Vec2Int size;
    std::shared_ptr<SDL_Texture> texture;
};
}
