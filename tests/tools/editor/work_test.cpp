#include "engine/drawing/painter.h"
#include "engine/drawing/window.h"
#include "engine/loop/application.h"
#include "engine/outside/files.h"
#include "engine/visuals/scene_drawing.h"
#include "foundation/scenes/i_lobby_scene_loader.h"
#include "tests/tools/editor/maker.h"
#include "tools/editor/panels/file_menu_panel.h"
#include "tools/editor/window/editor_logger.h"
#include "tools/editor/window/file_window.h"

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
        Step();
    }
    void Step()
    {
        FrameLoop::Step();
        _window.Present();
    }
    // Fails after so many seconds of play.
    void WaitFor(const std::function<bool()>& moment)
    {
        for (int frames = 0; !moment(); frames++)
        {
            if (frames > 600)
            {
                Keep("editor_stuck");
                throw std::runtime_error("Waited in vain; see build/editor_stuck.png");
            }
            Step();
        }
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
        Step();
    }
    void Wait(double seconds)
    {
        for (double waited = 0; waited < seconds; waited += FrameLoop::UsualFrame)
            Step();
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
    void Press(SDL_Scancode key)
    {
        for (auto type : {SDL_KEYDOWN, SDL_KEYUP})
            Send({.key = {.type = type, .keysym = {.scancode = key}}});
    }
    void Keep(const std::string& name)
    {
        _window.SaveScreenshot(std::filesystem::path(VELMORA_TESTS).parent_path() / "build" / (name + ".png"));
    }

    void KeepGame(const std::string& name)
    {
        Painter painter(_window);
        DrawScenes(painter);
        Keep(name);
    }

private:
    // Never closed, because the graphics driver leaks a little when it is.
    static Window& OpenWindow()
    {
        static auto* window = new Window("Editor", {1280, 720});
        return *window;
    }
    Window& _window = OpenWindow();

protected:
    Maker maker;
};

TEST_F(AtWork, BuildsALevelFromNothingAndTriesIt)
{
    Wait(0.3);
    Keep("editor_1_new");

    // A stroke of red over the first row, however fast the mouse is, and ice on a part of it.
    Click(119, 91);
    Down(376, 69);
    Up(843, 69);
    EXPECT_EQ(maker.Level().EditorBubbles.size(), 10u);
    Click(77, 501);
    Down(428, 69);
    Up(532, 69);
    EXPECT_EQ(maker.In("1_0"), "Red+IceHalf+IceFull");
    Click(35, 91);
    Down(402, 121);
    Up(609, 121);
    Keep("editor_2_painted");

    // The right button takes one layer off each cell, wherever the mouse goes meanwhile.
    Down(428, 69, SDL_BUTTON_RIGHT);
    for (int x : {480, 430, 480})
        MoveTo(x, 69);
    Up(428, 69, SDL_BUTTON_RIGHT);
    EXPECT_EQ(maker.In("1_0") + maker.In("2_0"), "Red+IceHalfRed+IceHalf");

    Click(1008, 83);
    Write("12");
    EXPECT_EQ(maker.Level().ShotsCount, 12);
    Keep("editor_3_shots");

    // A number stays while its condition is off.
    Click(979, 551);
    Click(1100, 551);
    Write("90");
    Click(979, 551);
    EXPECT_EQ(maker.Level().FailConditions->size(), 1u);
    Click(979, 551);
    EXPECT_EQ(maker.Level().FailConditions->back().Seconds, 90);
    Click(979, 551);

    // Asks for a file, and has one then.
    auto path = (maker.folder.Path() / "mine.json").string();
    Click(135, 19);
    Wait(0.1);
    Keep("editor_4_file");
    Write(path);
    Press(SDL_SCANCODE_RETURN);
    EXPECT_EQ(maker.Level().LevelConfigFilePath(), path);
    Wait(0.5);
    Keep("editor_5_saved");

    MoveTo(600, 300);
    Send({.wheel = {.type = SDL_MOUSEWHEEL, .preciseY = -3}});
    Wait(0.1);
    float scroll = InEditor<BubblesEditorGrid>().ScrollPosition();
    EXPECT_GT(scroll, 1);
    Click(336, 19);
    WaitFor([] { return SceneManager::ActiveName() == SceneNames::Level; });
    Wait(3);
    KeepGame("editor_6_tried");
    Forget(InEditor<ILobbySceneLoader>().LoadAsync());
    WaitFor([] { return SceneManager::ActiveName() == SceneNames::BubbleEditor; });
    Wait(0.3);
    Keep("editor_7_back");
    EXPECT_NEAR(InEditor<BubblesEditorGrid>().ScrollPosition(), scroll, 0.1);
    EXPECT_EQ(maker.In("0_1"), "Blue");
    EXPECT_EQ(maker.Level().SelectedPanelGridItem, GridItemType::Blue) << "the next click paints on";
    EXPECT_EQ(maker.Level().LevelConfigFilePath(), path);
    EXPECT_THAT(maker.errors, testing::IsEmpty());
}

TEST_F(AtWork, BeginsAStrokeWhereTheButtonGoesDown)
{
    Wait(0.3);
    maker.Level().SelectedPanelGridItem = GridItemType::Red;
    // The mouse has rested there since before the editor came.
    SDL_Event press{.button = {.type = SDL_MOUSEBUTTONDOWN, .button = SDL_BUTTON_LEFT, .x = 428, .y = 69}};
    Send(press);
    EXPECT_EQ(maker.Level().EditorBubbles.size(), 1u);
    Up(428, 69);
    // It comes from far away, and presses in the same frame.
    press.button.x = 843;
    Send(press);
    EXPECT_EQ(maker.Level().EditorBubbles.size(), 2u);
    // All of a stroke in one frame, as on a busy machine, and the hand is elsewhere by then.
    Up(843, 69);
    for (SDL_Event event : {SDL_Event{.motion = {.type = SDL_MOUSEMOTION, .x = 402, .y = 121}},
                            {.button = {.type = SDL_MOUSEBUTTONDOWN, .button = SDL_BUTTON_LEFT, .x = 402, .y = 121}},
                            {.motion = {.type = SDL_MOUSEMOTION, .x = 609, .y = 121}},
                            {.button = {.type = SDL_MOUSEBUTTONUP, .button = SDL_BUTTON_LEFT, .x = 609, .y = 121}},
                            {.motion = {.type = SDL_MOUSEMOTION, .x = 843, .y = 225}}})
        Application::Filter(event);
    Step();
    EXPECT_EQ(maker.Level().EditorBubbles.size(), 7u);
    // Out over the edge of the sheet in a single frame.
    Down(584, 485);
    MoveTo(584, 660);
    EXPECT_EQ(maker.Level().EditorBubbles.size(), 10u);
    Up(584, 660);
    Send(press);
    // The window is put away, and the button let go meanwhile.
    Send({.window = {.type = SDL_WINDOWEVENT, .event = SDL_WINDOWEVENT_FOCUS_LOST}});
    MoveTo(428, 69);
    EXPECT_EQ(maker.Level().EditorBubbles.size(), 10u);
}

TEST_F(AtWork, ChoosesFilesWithKeysAndMouse)
{
    Wait(0.3);
    auto ask = [&](std::string_view button)
    {
        InEditor<FileMenuPanel>().Click(button);
        Wait(0.1);
    };
    ask(FileMenuController::SaveAs);
    Write("/dev/null/level");
    Press(SDL_SCANCODE_RETURN);
    Wait(0.1);
    EXPECT_FALSE(InEditor<EditorLogger>().Error().empty()) << "the same key doesn't put it away";
    Press(SDL_SCANCODE_RETURN);
    EXPECT_TRUE(InEditor<EditorLogger>().Error().empty());

    for (auto* name : {"one.json", "two.json"})
        WriteFile(maker.folder.Path() / "levels" / name, R"({"shotsCount": 7, "bubbles": "1"})");
    ask(FileMenuController::Open);
    Write((maker.folder.Path() / "levels").string());
    Press(SDL_SCANCODE_RETURN);
    Press(SDL_SCANCODE_DOWN);
    Press(SDL_SCANCODE_DOWN);
    EXPECT_EQ(InEditor<FileWindow>().Name(), "two.json");
    Press(SDL_SCANCODE_ESCAPE);
    EXPECT_FALSE(InEditor<FileBrowserModel>().Opened);
    EXPECT_EQ(maker.Level().ShotsCount, 20);

    ask(FileMenuController::Open);
    Click(400, 195);
    Click(400, 195);
    WaitFor([&] { return maker.Level().ShotsCount == 7 && !SceneManager::IsChanging(); });
    EXPECT_EQ(maker.Level().LevelConfigFilePath(), maker.folder.Path() / "levels/one.json");
}
}
}
