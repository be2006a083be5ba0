/*
 * Opens an SDL window with an accelerated renderer and tells the rest of the program, through
 * static members, how many pixels it has, whether anyone sees it and what the graphics card can
 * do. The constructor either finishes every step or gives back what it took and throws. Present
 * ends a frame and renews the screen size, so a resized window takes effect from the next frame.
 * Sizes come in two kinds, window units and pixels, which differ on dense displays.
 */
#include "engine/drawing/window.h"

#include "engine/drawing/picture.h"
#include "engine/drawing/screen.h"
#include "engine/outside/machine.h"
#include "engine/text/numbers.h"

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
    // Colours count as already multiplied by their alpha: the result is source + target * (1 -
    // source alpha). Half-transparent white, stored as 0.5, gives 0.5 over black. A renderer that
    // lacks the mode refuses it, which is the test.
    auto mode =
        SDL_ComposeCustomBlendMode(SDL_BLENDFACTOR_ONE, SDL_BLENDFACTOR_ONE_MINUS_SRC_ALPHA, SDL_BLENDOPERATION_ADD,
                                   SDL_BLENDFACTOR_ONE, SDL_BLENDFACTOR_ONE_MINUS_SRC_ALPHA, SDL_BLENDOPERATION_ADD);
    return SDL_SetRenderDrawBlendMode(renderer, mode) == 0;
}

// Needs the renderer to exist already, since an OpenGL renderer brings the current context along.
// What SDL knows is filled in first and stays when OpenGL can't be asked.
GraphicsCard FindCard(SDL_Renderer* renderer)
{
    SDL_RendererInfo info{};
    SDL_GetRendererInfo(renderer, &info);
    GraphicsCard card{.name = info.name, .maxTextureSize = info.max_texture_width};
    auto* getText = reinterpret_cast<const char* (*)(unsigned)>(SDL_GL_GetProcAddress("glGetString"));
    auto* getNumber = reinterpret_cast<void (*)(unsigned, int*)>(SDL_GL_GetProcAddress("glGetIntegerv"));
    if (!SDL_GL_GetCurrentContext() || !getText || !getNumber)
        return card;
    constexpr unsigned Name = 0x1F01, ShaderLanguage = 0x8B8C, MemoryKilobytes = 0x9048; // as OpenGL numbers them
    if (const char* name = getText(Name))
        card.name = name;
    // "4.50", or "OpenGL ES GLSL ES 3.20"
    std::string language = getText(ShaderLanguage) ? getText(ShaderLanguage) : "";
    // Four characters from the first digit on: "4.50" becomes 450 and "OpenGL ES GLSL ES 3.20"
    // becomes 320. Rounding keeps a float just below the whole number from losing one.
    if (auto at = language.find_first_of("0123456789"); at != language.npos)
        card.shaderLevel = static_cast<int>(std::lround(100 * ParseNumber<float>(language.substr(at, 4)).value_or(0)));
    if (SDL_GL_ExtensionSupported("GL_NVX_gpu_memory_info"))
    {
        // The card answers in kilobytes, so the field holds those until the division: 8388608
        // becomes 8192.
        getNumber(MemoryKilobytes, &card.memoryMegabytes);
        card.memoryMegabytes /= 1024;
    }
    card.hasAstc = SDL_GL_ExtensionSupported("GL_KHR_texture_compression_astc_ldr");
    card.hasEtc2 = SDL_GL_ExtensionSupported("GL_ARB_ES3_compatibility") || language.contains("ES 3");
    // Whatever decodes ETC2 reads ETC1 too.
    card.hasEtc1 = card.hasEtc2 || SDL_GL_ExtensionSupported("GL_OES_compressed_ETC1_RGB8_texture");
    return card;
}
}

// Shrinks evenly and never enlarges. A size of 1000 x 2000 in a room of 1920 x 1040 has 1000 left
// in height, so it is halved to 500 x 1000.
Vec2Int Window::FitInto(Vec2Int room, Vec2Int size)
{
    constexpr int TitleBar = 40; // nobody knows its height before the window is there
    room.y -= TitleBar;
    float scale = std::min({1.f, static_cast<float>(room.x) / size.x, static_cast<float>(room.y) / size.y});
    // A display that tells nonsense changes nothing.
    return scale > 0 ? Vec2Int{static_cast<int>(size.x * scale), static_cast<int>(size.y * scale)} : size;
}

Window::Window(const std::string& title, Vec2Int size)
{
    if (SDL_InitSubSystem(SDL_INIT_VIDEO) != 0)
        throw std::runtime_error(fmt::format("Opening the window: {}", SDL_GetError()));
    // Where SDL finds no display it would play on without one, unasked.
    _isSeen = std::string_view(SDL_GetCurrentVideoDriver()) != "offscreen";
    if (!_isSeen && !SDL_getenv("SDL_VIDEODRIVER"))
    {
        // A constructor that throws gets no destructor call, so it must release the video system
        // itself.
        SDL_QuitSubSystem(SDL_INIT_VIDEO);
        throw std::runtime_error("There is no display to open the window on (--headless plays without one)");
    }
    if (SDL_Rect room; _isSeen && SDL_GetDisplayUsableBounds(0, &room) == 0)
        size = FitInto({room.w, room.h}, size);
    // Both hints must come before the renderer and its textures, which read them when they are
    // made.
    SDL_SetHint(SDL_HINT_RENDER_SCALE_QUALITY, "linear");
    SDL_SetHint(SDL_HINT_RENDER_BATCHING, "1");
    _window = SDL_CreateWindow(title.c_str(), SDL_WINDOWPOS_CENTERED, SDL_WINDOWPOS_CENTERED, size.x, size.y,
                               SDL_WINDOW_RESIZABLE | SDL_WINDOW_ALLOW_HIGHDPI);
    if (_window)
        _renderer =
            SDL_CreateRenderer(_window, -1, SDL_RENDERER_ACCELERATED | (_isSeen ? SDL_RENDERER_PRESENTVSYNC : 0));
    if (_renderer && CanBlend(_renderer))
    {
        // Shared state changes only from here on, so a failed opening leaves it as it was.
        Screen::Size = Pixels();
        Screen::IsSeen = _isSeen;
        GraphicsCard::InUse = FindCard(_renderer);
        SDL_GetDisplayDPI(SDL_GetWindowDisplayIndex(_window), &Screen::DotsPerInch, nullptr, nullptr);
        SDL_FlushEvent(SDL_WINDOWEVENT); // that it was hidden until now is no news
        Latest = this;
        return;
    }

    // Copied before the clean-up, whose calls may replace SDL's message.
    std::string reason = _renderer ? "OpenGL is missing (Debian: libegl1 libgl1 libgl1-mesa-dri)" : SDL_GetError();
    SDL_DestroyRenderer(_renderer);
    SDL_DestroyWindow(_window);
    SDL_QuitSubSystem(SDL_INIT_VIDEO);
    throw std::runtime_error(fmt::format("Opening the window: {}", reason));
}

Window::~Window()
{
    Screen::IsSeen = false;
    // A newer window may have taken this place already.
    if (Latest == this)
        Latest = nullptr;
    SDL_DestroyRenderer(_renderer);
    SDL_DestroyWindow(_window);
    SDL_QuitSubSystem(SDL_INIT_VIDEO);
}

void Window::SetIcon(const Sprite& icon)
{
    constexpr float pixels = 128;
    // An icon 2 units wide is drawn at 64 pixels a unit. SDL keeps its own copy, so the surface
    // may go at once.
    SDL_SetWindowIcon(_window, icon._picture->Draw(pixels / icon.Size().x).get());
}

Vec2 Window::Pixels() const
{
    int width = 0, height = 0;
    SDL_GetRendererOutputSize(_renderer, &width, &height);
    // At least 1 even when the query fails, so that callers can divide by it and clamp to it.
    return {static_cast<float>(std::max(width, 1)), static_cast<float>(std::max(height, 1))};
}

void Window::Grow(Vec2Int least)
{
    if (!_isSeen)
        return; // such a window keeps its size
    Vec2Int size;
    SDL_GetWindowSize(_window, &size.x, &size.y);
    // If the display can't be asked, this stays equal to `least` and limits nothing.
    SDL_Rect screen{0, 0, least.x, least.y};
    SDL_GetDisplayUsableBounds(SDL_GetWindowDisplayIndex(_window), &screen);
    Vec2Int wanted{std::max(size.x, std::min(least.x, screen.w)), std::max(size.y, std::min(least.y, screen.h))};
    // A window that is large enough isn't moved to the centre either.
    if (wanted == size)
        return;
    SDL_SetWindowSize(_window, wanted.x, wanted.y);
    SDL_SetWindowPosition(_window, SDL_WINDOWPOS_CENTERED, SDL_WINDOWPOS_CENTERED);
}

Vec2 Window::ToScreen(Vec2 mouse) const
{
    int width = 0, height = 0;
    SDL_GetWindowSize(_window, &width, &height);
    Vec2 pixels = Pixels();
    // From window units, y down, to pixels, y up. With 500 x 400 units on 1000 x 800 pixels, (100,
    // 50) becomes (200, 700).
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

// Call it before Present, after which the drawn picture is no longer certain to be there.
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
