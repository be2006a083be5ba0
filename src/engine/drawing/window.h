#pragma once

#include "engine/drawing/sprite.h"

#include <filesystem>
#include <string>

struct SDL_Renderer;
struct SDL_Window;

namespace engine
{
// The game's window. Without a display (SDL_VIDEODRIVER=offscreen) it draws just the same, only nobody sees it.
class Window
{
public:
    static constexpr Vec2Int UsualSize{540, 960};
    // Smaller, in the same shape, where the display has less room.
    explicit Window(const std::string& title, Vec2Int size = UsualSize);
    ~Window();
    Window(const Window&) = delete;
    Window& operator=(const Window&) = delete;

    // The latest one that is open; none for games that nobody sees.
    static Window* Shown() { return Latest; }

    // In the title bar and among the other windows, where the system shows one.
    void SetIcon(const Sprite& icon);

    Vec2 Pixels() const;
    // Makes the window at least this large, as far as the screen allows.
    void Grow(Vec2Int least);
    // A mouse position as the system reports it, as a screen point (pixels, y up). A mouse that is held while it leaves
    // the window stays at its edge.
    Vec2 ToScreen(Vec2 mouse) const;

    // The largest size of this shape for a window on a display with so much room beside its bars.
    static Vec2Int FitInto(Vec2Int room, Vec2Int size);

    // Shows what was drawn since the last call.
    void Present();
    // What was drawn since the last Present().
    void SaveScreenshot(const std::filesystem::path& png) const;

    SDL_Window* Handle() const { return _window; }
    SDL_Renderer* Renderer() const { return _renderer; }

private:
    static inline Window* Latest = nullptr;

    SDL_Window* _window = nullptr;
    SDL_Renderer* _renderer = nullptr;
    bool _isSeen = true;
};
}
