/*
 * Pushes SDL events into the queue, lets Application::Run read them and checks what reaches the
 * listeners and the Input. The listeners write each change into a diary, whose order is compared
 * at the end. A run ends by SDL_QUIT or after its seconds, and either way says that it is
 * quitting. Application and Input are shared by the whole program, so what is added or pressed has
 * to be taken back.
 */
#include "engine/input/input.h"
#include "engine/loop/application.h"
#include "engine/loop/frame_loop.h"
#include "engine/tasks/time.h"
#include "engine/tasks/waits.h"
#include "tests/engine/test_window.h"

#include <fmt/format.h>
#include <gmock/gmock.h>

namespace engine
{
namespace
{
class Applications : public testing::Test
{
protected:
    Applications()
    {
        Application::FocusChanged.Add(this, [this](bool has) { Write(has ? "focus" : "no focus"); });
        Application::PauseChanged.Add(this, [this](bool is) { Write(is ? "paused" : "back"); });
        Application::Quitting.Add(this, [this] { Write("quitting"); });
    }
    ~Applications() override
    {
        Application::FocusChanged.Remove(this);
        Application::PauseChanged.Remove(this);
        Application::Quitting.Remove(this);
    }
    void Write(std::string line) { diary.push_back(std::move(line)); }
    static void Report(Uint32 type, Uint8 window = 0)
    {
        SDL_Event event{};
        event.type = type;
        if (type == SDL_WINDOWEVENT)
            event.window.event = window;
        SDL_PushEvent(&event);
    }

    // Waits a frame, so that the press and the key pushed before are already in the Input; the
    // quit it reports is what ends the run, which is given no time limit.
    Task<> QuitAsync()
    {
        co_await NextFrame();
        Write(fmt::format("touched at {}, {}", Input::Touches().at(0).position.x, Input::Touches().at(0).position.y));
        Write(Input::WentDown(Key::Backspace) && Input::TypedText().empty() ? "backspace" : "no key");
        Report(SDL_QUIT);
    }

    std::vector<std::string> diary;
};

TEST_F(Applications, TellWhatTheSystemAndThePlayerDo)
{
    TestWindow();
    // Drops what the window itself may have put in the queue, which would otherwise stand in the
    // diary.
    SDL_FlushEvents(SDL_FIRSTEVENT, SDL_LASTEVENT);
    Report(SDL_WINDOWEVENT, SDL_WINDOWEVENT_FOCUS_LOST);
    Report(SDL_WINDOWEVENT, SDL_WINDOWEVENT_MINIMIZED);
    // Hiding after minimizing is no second pause: the diary has "paused" once.
    Report(SDL_WINDOWEVENT, SDL_WINDOWEVENT_HIDDEN);
    Report(SDL_WINDOWEVENT, SDL_WINDOWEVENT_RESTORED);
    Report(SDL_WINDOWEVENT, SDL_WINDOWEVENT_FOCUS_GAINED);
    // SDL counts y from the top, the Input from the bottom: 480 - 80 = 400.
    SDL_Event press{.button = {.type = SDL_MOUSEBUTTONDOWN, .button = SDL_BUTTON_LEFT, .x = 70, .y = 80}};
    SDL_PushEvent(&press);
    SDL_Event key{.key = {.type = SDL_KEYDOWN, .keysym = {.scancode = SDL_SCANCODE_BACKSPACE}}};
    SDL_PushEvent(&key);
    Forget(QuitAsync());
    Application::Run(TestWindow(), {.asFastAsPossible = true});
    EXPECT_THAT(diary, testing::ElementsAre("no focus", "paused", "back", "focus", "touched at 70, 400", "backspace",
                                            "quitting"));
    Input::Release();
    Input::ReleaseKey(Key::Backspace);
    FrameLoop::Play(0.1);
}

TEST_F(Applications, GoOnWhenAListenerFails)
{
    TestWindow();
    SDL_FlushEvents(SDL_FIRSTEVENT, SDL_LASTEVENT);
    // Serves only as an address by which these listeners are added and removed, apart from the
    // fixture's own.
    char faulty;
    auto fail = [](auto...) { throw std::runtime_error("oops"); };
    Application::FocusChanged.Add(&faulty, fail);
    Application::PauseChanged.Add(&faulty, fail);
    Application::Quitting.Add(&faulty, fail);
    // Takes the failing listeners away however the test ends; later tests would hear them too.
    Disposable noMoreFaults(
        [&]
        {
            Application::FocusChanged.Remove(&faulty);
            Application::PauseChanged.Remove(&faulty);
            Application::Quitting.Remove(&faulty);
        });
    Report(SDL_WINDOWEVENT, SDL_WINDOWEVENT_FOCUS_LOST);
    Report(SDL_WINDOWEVENT, SDL_WINDOWEVENT_MINIMIZED);
    Report(SDL_WINDOWEVENT, SDL_WINDOWEVENT_RESTORED);
    Report(SDL_WINDOWEVENT, SDL_WINDOWEVENT_FOCUS_GAINED);
    Application::Run(TestWindow(), {.seconds = 0.1, .asFastAsPossible = true});
    EXPECT_THAT(diary, testing::ElementsAre("no focus", "paused", "back", "focus", "quitting"));
}

TEST_F(Applications, KeepAHeldMouseInTheWindow)
{
    TestWindow();
    SDL_Event press{.button = {.type = SDL_MOUSEBUTTONDOWN, .button = SDL_BUTTON_LEFT, .x = 70, .y = 80}};
    SDL_PushEvent(&press);
    Application::Run(TestWindow(), {.seconds = 0.01, .asFastAsPossible = true});
    // Outside the window the point stays at its edge, x from 0 to 269 and y from 0 to 479: 275
    // becomes 269, and 490, below the window, becomes 0.
    for (auto [x, y, point] : {std::tuple(-3, 80, Vec2{0, 400}), {275, 490, Vec2{269, 0}}, {70, -1, Vec2{70, 479}}})
    {
        SDL_Event move{.motion = {.type = SDL_MOUSEMOTION, .x = x, .y = y}};
        SDL_PushEvent(&move);
        Application::Run(TestWindow(), {.seconds = 0.01, .asFastAsPossible = true});
        EXPECT_EQ(Input::Touches().at(0).position, point);
    }
    EXPECT_TRUE(Input::Touches().at(0).isMouse);
    Input::Release();
    FrameLoop::Play(0.1);
}

TEST_F(Applications, EndWhenTheTimeIsOver)
{
    double start = Time::RealNow;
    Application::Run(TestWindow(), {.seconds = 3, .asFastAsPossible = true});
    // Leaves room for the frame in which the time runs out.
    EXPECT_NEAR(Time::RealNow - start, 3, 0.02);
    EXPECT_THAT(diary, testing::ElementsAre("quitting"));
}
}
}
