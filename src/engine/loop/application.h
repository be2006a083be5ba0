#pragma once

#include "engine/events/event.h"

#include <filesystem>
#include <limits>

union SDL_Event;

namespace engine
{
class Window;

// How long and how fast to play.
struct PlayOptions
{
    double seconds = std::numeric_limits<double>::infinity();
    bool asFastAsPossible = false;         // a second of play takes as long as it needs
    std::filesystem::path screenshot = {}; // of the last frame
};

// The running program, as the system and the player treat it.
class Application
{
public:
    // The player turned to the window, or to another one.
    static inline Event<bool> FocusChanged;
    // The window was put away, or back on the screen. No frames come in between.
    static inline Event<bool> PauseChanged;
    // At least once a second while the window is put away, for what can't wait until it is back: reminders.
    static inline Event<> PutAway;
    // The machine has hardly any memory left: what can be made again may go.
    static inline Event<> MemoryShort;
    // The program is about to end; everything is still there.
    static inline Event<> Quitting;
    // They see what the system reports before the game does, the first one first, and may keep it: a console over the
    // game.
    using EventFilter = std::function<bool(const SDL_Event& event)>;
    static void AddEventFilter(const void* owner, EventFilter filter);
    static void RemoveEventFilter(const void* owner);
    // Whether one of them kept it.
    static bool Filter(const SDL_Event& event);

    static bool HasFocus();
    static void Quit();
    // Puts the window before the others, and back on the screen if it was put away.
    static void BringToFront();

    // Plays in the window until somebody quits, or the time is over.
    static void Run(Window& window, const PlayOptions& options = {});
    // The same without a window, as fast as it goes: for programs that play thousands of levels.
    static void RunUnseen(double seconds = std::numeric_limits<double>::infinity());
};
}
