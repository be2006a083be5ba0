#pragma once

#include "engine/base/math.h"

#include <deque>
#include <functional>
#include <memory>

struct ImFont;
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
    // How high letters are, in a window of so many pixels.
    using LetterSize = float (*)(Vec2 pixels);
    // So that a phone's width holds a line of options. Wider windows have more room, not larger letters.
    static float ForPhones(Vec2 pixels);

    explicit ImmediateGui(Window& window, LetterSize letterSize = ForPhones);
    ~ImmediateGui();
    ImmediateGui(const ImmediateGui&) = delete;
    ImmediateGui& operator=(const ImmediateGui&) = delete;

    // Whether the event was meant for a widget and nobody else.
    bool Take(const SDL_Event& event);
    // The widgets are made anew in every frame.
    void Draw(const std::function<void()>& makeWidgets);

    float Letter() const { return _letter; }
    // For tables and the like: all as wide as each other.
    ImFont* EvenLetters() const { return _evenLetters; }

private:
    void HearReported();
    void Hear(const SDL_Event& event);
    void MakeLetters(float size);
    void AddEvenLetters(float size);
    void Paint();

    Window& _window;
    LetterSize _letterSize;
    float _letter = 0;
    ImGuiContext* _context;
    ImFont* _evenLetters = nullptr;
    SDL_Texture* _letters = nullptr;
    std::deque<std::shared_ptr<const SDL_Event>> _reported;
};
}
