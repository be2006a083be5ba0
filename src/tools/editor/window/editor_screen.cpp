/*
 * Draws the editor's gui over the game and passes events to it. The gui is made in Draw, on the
 * first frame that has a window; before that, and while a level loads, it takes no events and
 * draws nothing.
 */
#include "tools/editor/window/editor_screen.h"

#include "engine/drawing/window.h"
#include "engine/loop/application.h"
#include "engine/loop/frame_loop.h"

#include <algorithm>
#include <cmath>

namespace velmora
{
namespace
{
// On a larger screen there is more room and everything is a little larger.
float LettersOfEditor(Vec2 pixels)
{
    constexpr float Smallest = 13, AtUsualSize = 15.5f;
    constexpr Vec2 UsualSize{1280, 720};
    float scale = std::min(pixels.x / UsualSize.x, pixels.y / UsualSize.y);
    // Letters grow more slowly than the screen: 2560 by 1440 has scale 2 and gives 15.5 * 1.57,
    // rounded to 24.
    return std::round(std::max(Smallest, AtUsualSize * std::pow(scale, 0.65f)));
}
}

void EditorScreen::Initialize()
{
    FrameLoop::Covering.Add(this, &EditorScreen::Draw);
    Application::AddEventFilter(this, [this](const SDL_Event& event) { return IsShown() && _gui->Take(event); });
}

void EditorScreen::Dispose()
{
    Application::RemoveEventFilter(this);
    FrameLoop::Covering.Remove(this);
    _gui.reset();
}

void EditorScreen::Draw()
{
    if (!Window::Shown())
        return;
    if (!_gui)
    {
        Window::Shown()->Grow(LeastSize);
        _gui.emplace(*Window::Shown(), LettersOfEditor);
    }
    if (IsShown())
        _gui->Draw([this] { _window.Draw(); });
}
}
