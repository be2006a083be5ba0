#pragma once

#include "engine/drawing/sprite.h"

#include <SDL.h>

#include <vector>

namespace engine
{
using SurfacePtr = std::unique_ptr<SDL_Surface, decltype(&SDL_FreeSurface)>;

// What a sprite's name stands for. Pixels are made when they are needed, as many as are needed.
struct Sprite::Picture
{
    std::string name;
    Vec2 size{1, 1};
    Borders borders;
    bool isSoft = false;                         // light and shade, in which nobody sees details
    std::string svg;                             // its text, colours filled in
    SurfacePtr pixels{nullptr, SDL_FreeSurface}; // or a picture that has its pixels already
    std::shared_ptr<RenderTexture> drawn;        // or one that the game draws

    SurfacePtr Draw(float pixelsPerUnit) const;
    // The same as RGBA, colours multiplied by alpha.
    SurfacePtr Rasterise(float pixelsPerUnit) const;

    static inline std::vector<Sprite> Loaded; // since somebody last prepared them for being shown
};

SurfacePtr NewSurface(int width, int height);
// The surface as RGBA with its colours multiplied by alpha, so that edges stay clean when it is scaled.
SurfacePtr Premultiplied(SurfacePtr surface);
}
