#include "engine/drawing/window.h"

#include "engine/drawing/screen.h"

#include <SDL.h>
#include <SDL_image.h>
#include <fmt/format.h>

#include <algorithm>
#include <memory>
#include <stdexcept>
#include <string_view>

namespace engine
{
namespace
{
// Sprites and masks are blended in ways that SDL's software renderer doesn't know.
bool CanBlend(SDL_Renderer* renderer)
{
    auto mode =
        SDL_ComposeCustomBlendMode(SDL_BLENDFACTOR_ONE, SDL_BLENDFACTOR_ONE_MINUS_SRC_ALPHA, SDL_BLENDOPERATION_ADD,
                                   SDL_BLENDFACTOR_ONE, SDL_BLENDFACTOR_ONE_MINUS_SRC_ALPHA, SDL_BLENDOPERATION_ADD);
    return SDL_SetRenderDrawBlendMode(renderer, mode) == 0;
}
}

Window::Window(const std::string& title, Vec2Int size)
{
    if (SDL_InitSubSystem(SDL_INIT_VIDEO) != 0)
        throw std::runtime_error(fmt::format("Opening the window: {}", SDL_GetError()));
    // Where SDL finds no display it would play on without one, unasked.
    _isSeen = std::string_view(SDL_GetCurrentVideoDriver()) != "offscreen";
    if (!_isSeen && !SDL_getenv("SDL_VIDEODRIVER"))
    {
        SDL_QuitSubSystem(SDL_INIT_VIDEO);
        throw std::runtime_error("There is no display to open the window on (--headless plays without one)");
    }
    SDL_SetHint(SDL_HINT_RENDER_SCALE_QUALITY, "linear");
    SDL_SetHint(SDL_HINT_RENDER_BATCHING, "1");
    _window = SDL_CreateWindow(title.c_str(), SDL_WINDOWPOS_CENTERED, SDL_WINDOWPOS_CENTERED, size.x, size.y,
                               SDL_WINDOW_RESIZABLE | SDL_WINDOW_ALLOW_HIGHDPI);
    if (_window)
        _renderer =
            SDL_CreateRenderer(_window, -1, SDL_RENDERER_ACCELERATED | (_isSeen ? SDL_RENDERER_PRESENTVSYNC : 0));
    if (_renderer && CanBlend(_renderer))
    {
        Screen::Size = Pixels();
        SDL_FlushEvent(SDL_WINDOWEVENT); // that it was hidden until now is no news
        return;
    }

    std::string reason = _renderer ? "OpenGL is missing (Debian: libegl1 libgl1 libgl1-mesa-dri)" : SDL_GetError();
    SDL_DestroyRenderer(_renderer);
    SDL_DestroyWindow(_window);
    SDL_QuitSubSystem(SDL_INIT_VIDEO);
    throw std::runtime_error(fmt::format("Opening the window: {}", reason));
}

Window::~Window()
{
    SDL_DestroyRenderer(_renderer);
    SDL_DestroyWindow(_window);
    SDL_QuitSubSystem(SDL_INIT_VIDEO);
}

Vec2 Window::Pixels() const
{
    int width = 0, height = 0;
    SDL_GetRendererOutputSize(_renderer, &width, &height);
    return {static_cast<float>(std::max(width, 1)), static_cast<float>(std::max(height, 1))};
}

Vec2 Window::ToScreen(Vec2 mouse) const
{
    int width = 0, height = 0;
    SDL_GetWindowSize(_window, &width, &height);
    Vec2 pixels = Pixels();
    Vec2 point{mouse.x * pixels.x / std::max(width, 1), pixels.y - mouse.y * pixels.y / std::max(height, 1)};
    return {std::clamp(point.x, 0.f, pixels.x - 1), std::clamp(point.y, 0.f, pixels.y - 1)};
}

void Window::Present()
{
    // No screen sets the pace: frames that are ordered faster than they are drawn would fill the memory. Reading from
    // one waits for it.
    std::uint32_t color = 0;
    if (SDL_Rect pixel{0, 0, 1, 1}; !_isSeen)
        SDL_RenderReadPixels(_renderer, &pixel, SDL_PIXELFORMAT_RGBA32, &color, sizeof(color));
    SDL_RenderPresent(_renderer);
    Screen::Size = Pixels();
}

void Window::SaveScreenshot(const std::filesystem::path& png) const
{
    Vec2 size = Pixels();
    std::unique_ptr<SDL_Surface, decltype(&SDL_FreeSurface)> picture(
        SDL_CreateRGBSurfaceWithFormat(0, static_cast<int>(size.x), static_cast<int>(size.y), 24,
                                       SDL_PIXELFORMAT_RGB24),
        SDL_FreeSurface);
    if (!picture ||
        SDL_RenderReadPixels(_renderer, nullptr, SDL_PIXELFORMAT_RGB24, picture->pixels, picture->pitch) != 0 ||
        IMG_SavePNG(picture.get(), png.c_str()) != 0)
        throw std::runtime_error(fmt::format("Saving the screenshot {}: {}", png.string(), SDL_GetError()));
}
}
