#include "engine/drawing/window.h"
#include "engine/loop/application.h"
#include "tests/tools/editor/maker.h"

#include <SDL.h>
#include <gmock/gmock.h>

namespace velmora
{
namespace
{
// The maker before the screen, with mouse and keys. Points are pixels from the upper left.
class AtWork : public testing::Test
{
protected:
    void Send(SDL_Event event)
    {
        Application::Filter(event);
        FrameLoop::Step();
    }
    void MoveTo(int x, int y) { Send({.motion = {.type = SDL_MOUSEMOTION, .x = x, .y = y}}); }
    void Down(int x, int y, Uint8 button = SDL_BUTTON_LEFT)
    {
        MoveTo(x, y);
        Send({.button = {.type = SDL_MOUSEBUTTONDOWN, .button = button, .x = x, .y = y}});
    }
    void Up(int x, int y, Uint8 button = SDL_BUTTON_LEFT)
    {
        MoveTo(x, y);
        Send({.button = {.type = SDL_MOUSEBUTTONUP, .button = button, .x = x, .y = y}});
        FrameLoop::Step();
    }
    void Click(int x, int y, Uint8 button = SDL_BUTTON_LEFT) { Down(x, y, button), Up(x, y, button); }
    void Write(const std::string& text)
    {
        for (char letter : text)
        {
            SDL_Event event{.text = {.type = SDL_TEXTINPUT}};
            event.text.text[0] = letter;
            Send(event);
        }
    }
    void Keep(const std::string& name)
    {
        _window.SaveScreenshot(std::filesystem::path(VELMORA_TESTS).parent_path() / "build" / (name + ".png"));
    }

private:
    Window _window{"Editor", {1280, 720}};

protected:
    Maker maker;
};

TEST_F(AtWork, BuildsALevelFromNothing)
{
    FrameLoop::Play(0.3);
    Keep("editor_1_new");
}
}
}
