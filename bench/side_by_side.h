#pragma once

#include "engine/base/assets.h"
#include "engine/drawing/picture.h"
#include "engine/drawing/window.h"

#include <SDL_image.h>

#include <array>
#include <chrono>
#include <functional>
#include <vector>

// To measure what the engine draws next to SDL copying the same pictures.
namespace engine
{
inline constexpr std::array BubbleColours{"blue", "yellow", "red", "green", "purple", "pink"};

// No display is needed, and none sets the pace. SDL_VIDEODRIVER can name another.
inline void DrawOffscreen()
{
    SDL_setenv("SDL_VIDEODRIVER", "offscreen", 0);
}

// The best of some rounds: the others were disturbed by the rest of the machine.
inline double MillisecondsPerFrame(Window& window, const std::function<void(int frame)>& draw)
{
    constexpr int Frames = 300;
    double best = 1e9;
    for (int round = 0; round < 5; round++)
    {
        auto start = std::chrono::steady_clock::now();
        for (int frame = 0; frame < Frames; frame++)
        {
            draw(frame);
            window.Present();
        }
        SDL_Rect pixel{0, 0, 1, 1};
        Uint32 wait = 0; // reading a pixel waits until all is drawn
        SDL_RenderReadPixels(window.Renderer(), &pixel, SDL_PIXELFORMAT_RGBA32, &wait, 4);
        std::chrono::duration<double, std::milli> taken = std::chrono::steady_clock::now() - start;
        best = std::min(best, taken.count() / Frames);
    }
    return best;
}

inline std::vector<SDL_Texture*> BubbleTextures(Window& window)
{
    std::vector<SDL_Texture*> textures;
    for (const char* colour : BubbleColours)
    {
        auto svg = ReadAsset(std::string("sprites/bubbles/") + colour + ".svg").value();
        auto* text = SDL_RWFromConstMem(svg.data(), static_cast<int>(svg.size()));
        SurfacePtr picture(IMG_LoadSizedSVG_RW(text, 60, 60), SDL_FreeSurface);
        SDL_RWclose(text);
        textures.push_back(SDL_CreateTextureFromSurface(window.Renderer(), picture.get()));
    }
    return textures;
}
}
