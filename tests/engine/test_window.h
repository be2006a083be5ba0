#pragma once

#include "engine/base/assets.h"
#include "engine/drawing/painter.h"
#include "engine/drawing/window.h"
#include "engine/visuals/scene_drawing.h"

#include <SDL.h>

#include <cstdio>
#include <cstdlib>

namespace engine
{
// One window for all tests that draw: opening it takes longer than most of them. It's never closed, because the
// graphics driver leaks a little when it is.
inline Window& TestWindow()
{
    static auto* window = []
    {
        SetAssetsFolder(VELMORA_ASSETS);
        return new Window("Tests", {270, 480});
    }();
    return *window;
}

inline Painter& TestPainter()
{
    static auto* painter = new Painter(TestWindow());
    return *painter;
}

// The same at the game's own size, for tests of whole screens. VELMORA_WINDOW=1920x800 shows them all in another one.
inline Window& GameWindow()
{
    static auto* window = []
    {
        Vec2Int size = Window::UsualSize;
        if (const char* wanted = std::getenv("VELMORA_WINDOW"))
            std::sscanf(wanted, "%dx%d", &size.x, &size.y);
        return new Window("Tests", size);
    }();
    return *window;
}

inline Painter& GamePainter()
{
    static auto* painter = new Painter(GameWindow());
    return *painter;
}

// What the game shows now, to look at: build/NAME.png.
inline void KeepPicture(const std::string& name)
{
    DrawScenes(GamePainter());
    GameWindow().SaveScreenshot(std::filesystem::path(VELMORA_TESTS).parent_path() / "build" / (name + ".png"));
}

// What is seen at a point of the world, with the camera at its usual place.
inline Color ColorAt(Vec2 world)
{
    View view{.pixels = TestWindow().Pixels()};
    Vec2 point = view.ToScreen(world);
    SDL_Rect pixel{static_cast<int>(point.x), static_cast<int>(view.pixels.y - point.y), 1, 1};
    Uint8 rgba[4] = {};
    SDL_RenderReadPixels(TestWindow().Renderer(), &pixel, SDL_PIXELFORMAT_RGBA32, rgba, 4);
    return {static_cast<float>(rgba[0]) / 255, static_cast<float>(rgba[1]) / 255, static_cast<float>(rgba[2]) / 255, 1};
}
}
