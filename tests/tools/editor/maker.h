#pragma once

#include "engine/drawing/window.h"
#include "engine/loop/application.h"
#include "engine/loop/frame_loop.h"
#include "foundation/scenes/scene_loader.h"
#include "tests/play/player.h"
#include "tools/editor/model/bubble_editor_model.h"

#include <SDL.h>

namespace velmora
{
// Somebody who makes levels in the real editor. With a window they use the mouse and the keys; most tests do without.
class Maker : public Player
{
public:
    explicit Maker(int level = 1)
        : Player(level)
    {
        WaitFor([this] { return IsInLevel(); });
    }

    void EnterEditor()
    {
        auto& loader = Get<ISceneLoader>();
        Forget(loader.ExecuteAsync(SceneNames::BubbleEditor));
        WaitForEditor();
    }
    void WaitForEditor()
    {
        WaitFor([] { return SceneManager::ActiveName() == SceneNames::BubbleEditor && !SceneManager::IsChanging(); });
        Wait(0.1);
    }
    BubbleEditorModel& Level() { return Get<BubbleEditorModel>(); }

    // The editor's window, made on first use; pixels from the upper left.
    static Window& EditorWindow(Vec2Int size = {1280, 720})
    {
        static auto* window = new Window("Editor", size);
        return *window;
    }
    void MoveMouse(int x, int y) { Send({.motion = {.type = SDL_MOUSEMOTION, .x = x, .y = y}}); }
    void MouseDown(int x, int y, Uint8 button = SDL_BUTTON_LEFT)
    {
        Send({.button = {.type = SDL_MOUSEBUTTONDOWN, .button = button, .x = x, .y = y}});
    }
    void MouseUp(int x, int y, Uint8 button = SDL_BUTTON_LEFT)
    {
        Send({.button = {.type = SDL_MOUSEBUTTONUP, .button = button, .x = x, .y = y}});
        Wait(0.05);
    }
    void Click(int x, int y, Uint8 button = SDL_BUTTON_LEFT)
    {
        MoveMouse(x, y);
        MouseDown(x, y, button);
        MouseUp(x, y, button);
    }
    void Write(const std::string& text)
    {
        for (char letter : text)
        {
            SDL_Event event{.text = {.type = SDL_TEXTINPUT}};
            event.text.text[0] = letter;
            Send(event);
        }
    }
    void KeepEditorPicture(const std::string& name)
    {
        EditorWindow().SaveScreenshot(std::filesystem::path(VELMORA_TESTS).parent_path() / "build" / (name + ".png"));
    }

private:
    void Send(SDL_Event event)
    {
        Application::Filter(event);
        FrameLoop::Step();
    }
};
}
