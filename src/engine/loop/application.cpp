#include "engine/loop/application.h"

#include "engine/base/disposable.h"
#include "engine/drawing/painter.h"
#include "engine/drawing/window.h"
#include "engine/input/input.h"
#include "engine/loop/frame_loop.h"
#include "engine/outside/machine.h"
#include "engine/tasks/time.h"
#include "engine/visuals/scene_drawing.h"

#include <SDL.h>

#include <algorithm>
#include <chrono>
#include <thread>
#include <vector>

namespace engine
{
namespace
{
static_assert(static_cast<int>(Key::Z) == SDL_SCANCODE_Z && static_cast<int>(Key::Backslash) == SDL_SCANCODE_BACKSLASH);
static_assert(static_cast<int>(Key::F12) == SDL_SCANCODE_F12 && static_cast<int>(Key::Up) == SDL_SCANCODE_UP);

bool Focus = true;
bool IsPaused = false;
bool IsOver = false;
SDL_Window* Shown = nullptr;
std::vector<std::pair<const void*, Application::EventFilter>> EventFilters;

void ChangeFocus(bool hasFocus)
{
    if (std::exchange(Focus, hasFocus) == hasFocus)
        return;
    Input::CancelTouches();
    Tell("The focus changes", Application::FocusChanged, hasFocus);
}

void ChangePause(bool isPaused)
{
    if (std::exchange(IsPaused, isPaused) != isPaused)
        Tell("The pause changes", Application::PauseChanged, isPaused);
}

void TakeWindowEvent(const SDL_WindowEvent& event)
{
    switch (event.event)
    {
    case SDL_WINDOWEVENT_FOCUS_GAINED:
        return ChangeFocus(true);
    case SDL_WINDOWEVENT_FOCUS_LOST:
        return ChangeFocus(false);
    case SDL_WINDOWEVENT_HIDDEN:
    case SDL_WINDOWEVENT_MINIMIZED:
        return ChangePause(true);
    case SDL_WINDOWEVENT_SHOWN:
    case SDL_WINDOWEVENT_RESTORED:
        return ChangePause(false);
    }
}

void TakeButton(const SDL_MouseButtonEvent& event, Vec2 point)
{
    bool isDown = event.type == SDL_MOUSEBUTTONDOWN;
    if (event.button == SDL_BUTTON_LEFT)
        return isDown ? Input::Press(point, 0, event.which != SDL_TOUCH_MOUSEID) : Input::Release();
    Key key = event.button == SDL_BUTTON_RIGHT ? Key::RightMouse : Key::MiddleMouse;
    isDown ? Input::PressKey(key) : Input::ReleaseKey(key);
}

void TakeKey(const SDL_KeyboardEvent& event)
{
    auto key = static_cast<Key>(event.keysym.scancode);
    if (event.type == SDL_KEYUP)
        Input::ReleaseKey(key);
    else if (!event.repeat)
        Input::PressKey(key);
}

void TakeEvent(const SDL_Event& event, const Window& window)
{
    auto at = [&](int x, int y) { return window.ToScreen({static_cast<float>(x), static_cast<float>(y)}); };
    switch (event.type)
    {
    case SDL_QUIT:
        return Application::Quit();
    case SDL_APP_LOWMEMORY:
        return Tell("Memory is short", Application::MemoryShort);
    case SDL_WINDOWEVENT:
        return TakeWindowEvent(event.window);
    case SDL_MOUSEMOTION:
        return Input::Move(at(event.motion.x, event.motion.y));
    case SDL_MOUSEBUTTONDOWN:
    case SDL_MOUSEBUTTONUP:
        return TakeButton(event.button, at(event.button.x, event.button.y));
    case SDL_MOUSEWHEEL:
        return Input::TurnWheel({event.wheel.preciseX, event.wheel.preciseY});
    case SDL_KEYDOWN:
    case SDL_KEYUP:
        return TakeKey(event.key);
    case SDL_TEXTINPUT:
        return Input::Type(event.text.text);
    }
}

// Seconds since it was last asked.
class Stopwatch
{
public:
    double Lap()
    {
        auto now = std::chrono::steady_clock::now();
        return std::chrono::duration<double>(now - std::exchange(_last, now)).count();
    }
    // Where the screen doesn't set the pace, nothing is gained by more frames than it shows.
    void KeepPace() const
    {
        std::this_thread::sleep_until(_last + std::chrono::duration<double>(FrameLoop::UsualFrame));
    }

private:
    std::chrono::steady_clock::time_point _last = std::chrono::steady_clock::now();
};

bool FollowsScreen(const Window& window)
{
    SDL_RendererInfo info{};
    return SDL_GetRendererInfo(window.Renderer(), &info) == 0 && info.flags & SDL_RENDERER_PRESENTVSYNC;
}

// Desktops don't tell when memory runs out, so the game looks itself.
void WatchMemory()
{
    constexpr double Every = 10;
    static double next = 0;
    static bool wasShort = false;
    if (Time::RealNow < next)
        return;
    next = Time::RealNow + Every;
    bool isShort = Machine::IsMemoryShort();
    if (!std::exchange(wasShort, isShort) && isShort)
        Tell("Memory is short", Application::MemoryShort);
}
}

void Application::AddEventFilter(const void* owner, EventFilter filter)
{
    EventFilters.emplace_back(owner, std::move(filter));
}

void Application::RemoveEventFilter(const void* owner)
{
    std::erase_if(EventFilters, [&](auto& filter) { return filter.first == owner; });
}

bool Application::Filter(const SDL_Event& event)
{
    return std::ranges::any_of(EventFilters, [&](auto& filter) { return filter.second(event); });
}

bool Application::HasFocus()
{
    return Focus;
}

void Application::Quit()
{
    IsOver = true;
}

void Application::BringToFront()
{
    if (!Shown)
        return;
    SDL_RestoreWindow(Shown);
    SDL_RaiseWindow(Shown);
}

void Application::RunUnseen(double seconds)
{
    for (double end = Time::RealNow + seconds; !IsOver && Time::RealNow < end;)
        FrameLoop::Step();
    IsOver = false;
    Tell("Quitting", Quitting);
}

void Application::Run(Window& window, const PlayOptions& options)
{
    Painter painter(window);
    FrameLoop::Drawing.Add(&painter, [&] { DrawScenes(painter); });
    Shown = window.Handle();
    Disposable notShown(
        [&]
        {
            FrameLoop::Drawing.Remove(&painter);
            Shown = nullptr;
        });

    bool followsScreen = FollowsScreen(window);
    double end = Time::RealNow + options.seconds;
    Stopwatch watch;
    while (!IsOver)
    {
        for (SDL_Event event; SDL_PollEvent(&event);)
            if (!Filter(event))
                TakeEvent(event, window);
        if (IsPaused)
        {
            constexpr int Milliseconds = 1000;
            Tell("The window is away", PutAway);
            SDL_WaitEventTimeout(nullptr, Milliseconds);
            continue;
        }
        double seconds = watch.Lap();
        FrameLoop::Step(options.asFastAsPossible ? FrameLoop::UsualFrame : seconds);
        WatchMemory();
        IsOver = IsOver || Time::RealNow >= end;
        if (IsOver && !options.screenshot.empty())
            window.SaveScreenshot(options.screenshot);
        window.Present();
        if (!options.asFastAsPossible && !followsScreen)
            watch.KeepPace();
    }
    IsOver = false;
    Tell("Quitting", Quitting);
}
}
