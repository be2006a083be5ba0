#pragma once

#include <functional>
#include <memory>

struct ImGuiContext;
struct SDL_Texture;
union SDL_Event;

namespace engine
{
class Window;

// Dear ImGui in the game's window: takes the system's events and paints what was made of widgets.
class ImmediateGui
{
public:
    explicit ImmediateGui(Window& window);
    ~ImmediateGui();
    ImmediateGui(const ImmediateGui&) = delete;
    ImmediateGui& operator=(const ImmediateGui&) = delete;

    // Whether the event was meant for a widget and nobody else.
    bool Take(const SDL_Event& event);
    // The widgets are made anew in every frame.
    void Draw(const std::function<void()>& makeWidgets);

private:
    void Paint();

    Window& _window;
    ImGuiContext* _context;
    SDL_Texture* _letters = nullptr;
    bool _isPressed[3] = {}; // since the last frame, however short
    bool _isDown[3] = {};
};
}
