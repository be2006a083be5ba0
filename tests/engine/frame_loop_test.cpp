/*
 * Checks what one step of the frame loop does and in which order, how game time relates to real
 * time, and how input reaches components. Components, loop events and waiting coroutines write
 * lines into one shared diary, which the tests compare with the expected order. Time is passed in
 * as a number, so the tests play seconds without waiting for them.
 */
#include "engine/base/enum_names.h"
#include "engine/drawing/screen.h"
#include "engine/input/input.h"
#include "engine/loop/frame_loop.h"
#include "engine/scene/component_type.h"
#include "engine/scene/scene.h"
#include "engine/tasks/time.h"
#include "engine/tasks/waits.h"
#include "engine/visuals/camera.h"
#include "engine/widgets/pointer_handlers.h"
#include "engine/widgets/pointer_target.h"
#include "tests/engine/own_time.h"

#include <fmt/format.h>
#include <gmock/gmock.h>

namespace engine
{
namespace
{
// Shared by the components and tests here; the fixture empties it before each test.
std::vector<std::string> Diary;

class Metronome : public Component
{
    void Start() override { Diary.push_back("start"); }
    void FixedUpdate() override { Diary.push_back(fmt::format("fixed {}", Time::Delta)); }
    void Update() override { Diary.push_back("update"); }
    void LateUpdate() override { Diary.push_back("late"); }
    void OnDestroy() override { Diary.push_back("destroyed"); }
};
const RegisterComponent<Metronome> Registered;

// Has LateUpdate alone, and writes its object's name so that the order among several components
// shows.
class LateRiser : public Component
{
    void LateUpdate() override { Diary.push_back(Object().Name()); }
};
const RegisterComponent<LateRiser> RegisteredLateRiser;

// The loop's events outlive a test, so the destructor removes what the constructor added under
// this owner. Otherwise the next test would find "draw" and "end" twice in its diary.
class Loops : public testing::Test
{
protected:
    Loops()
    {
        Diary.clear();
        scene.Run();
        FrameLoop::Drawing.Add(this, [] { Diary.push_back("draw"); });
        FrameLoop::Ended.Add(this, [] { Diary.push_back("end"); });
    }
    ~Loops() override
    {
        FrameLoop::Drawing.Remove(this);
        FrameLoop::Ended.Remove(this);
    }
    Scene scene{"Test"};
};

// Takes its arguments by value, because the coroutine uses them after the caller's temporaries are
// gone.
Task<> Wait(std::function<Task<>()> wait, std::string name)
{
    co_await wait();
    Diary.push_back(name);
}

TEST_F(Loops, KeepTheOrderOfTheFrame)
{
    auto& object = SceneObject::Create("o");
    object.Add<Metronome>();
    Forget(Wait([] { return NextFrame(); }, "next frame"));
    Forget(Wait([] { return EndOfFrame(); }, "end of frame"));
    // Destroyed before the frame begins, the object still lives through the whole frame and goes
    // after "end of frame".
    object.Destroy();
    // Half a fixed step is too short for a fixed update, so no "fixed" line is expected.
    FrameLoop::Step(Time::FixedDelta / 2);
    EXPECT_THAT(Diary, testing::ElementsAre("start", "update", "next frame", "late", "draw", "end of frame",
                                            "destroyed", "end"));
}

TEST_F(Loops, FixedStepsFollowTheGamesTime)
{
    SceneObject::Create("o").Add<Metronome>();
    // Gets "start" out of the way before the measured frames.
    FrameLoop::Step(0);
    for (double seconds : {0.05, 100.0})
    {
        Diary.clear();
        double before = Time::Now, realBefore = Time::RealNow;
        FrameLoop::Step(seconds);
        // 0.05 seconds hold 2.5 fixed steps, so 2 or 3 may run, depending on what was left over
        // before; hence the tolerance of 1.
        EXPECT_NEAR(std::ranges::count(Diary, "fixed 0.02"), std::min(seconds, FrameLoop::LongestFrame) / 0.02, 1);
        EXPECT_NEAR(Time::Now - before, std::min(seconds, FrameLoop::LongestFrame), 1e-6) << "a long frame is cut";
        // Real time is not cut: it moves on by the full 100 seconds.
        EXPECT_NEAR(Time::RealNow - realBefore, seconds, 1e-6);
    }
    Time::Scale = 0;
    Diary.clear();
    FrameLoop::Step(0.05);
    // The scale is shared by all tests, so it is set back before anything is checked.
    Time::Scale = 1;
    EXPECT_EQ(Time::Delta, 0);
    EXPECT_THAT(Diary, testing::ElementsAre("update", "late", "draw", "end")) << "the picture lives on in a pause";
}

// Those that it has, in each frame and for each component, whatever the frame has found out before.
TEST_F(Loops, AClassHasOnlySomeOfTheSteps)
{
    auto& first = SceneObject::Create("first").Add<LateRiser>();
    // Lets the loop meet the class once before a second component of it appears.
    FrameLoop::Step(0);
    SceneObject::Create("second").Add<LateRiser>();
    // Switching off and on again puts the first component behind the second, as the expected order
    // shows.
    first.SetEnabled(false);
    first.SetEnabled(true);
    for (int frame = 0; frame < 2; frame++)
    {
        Diary.clear();
        FrameLoop::Step(0.05);
        EXPECT_THAT(Diary, testing::ElementsAre("second", "first", "draw", "end"));
    }
}

struct Doorbell : Component, IPointerTarget, IPointerClickHandler, IWheelHandler
{
    bool Covers(Vec2 world) const override { return Distance(world, Object().Position()) < 1; }
    void OnPointerClick(const PointerEvent& event) override { Diary.push_back(std::string(EnumName(event.button))); }
    void OnWheelTurned(const PointerEvent&, Vec2 steps) override { Diary.push_back(fmt::format("wheel {}", steps.y)); }
};
const RegisterComponent<Doorbell> RegisteredDoorbell;

TEST_F(Loops, FingersReachWhatLiesUnderThem)
{
    SceneObject::Create("Camera").Add<Camera>();
    SceneObject::Create("Bell").Add<Doorbell>();
    Vec2 middle = Screen::Size / 2;
    // Five gestures: a left click, a right click at the same place, a turn of the wheel, a press
    // that is cancelled, and a click near the corner, away from the bell. The first three leave a
    // line each, the last two none.
    Input::Press(middle);
    Input::Release();
    Input::PressKey(Key::RightMouse);
    Input::ReleaseKey(Key::RightMouse);
    Input::TurnWheel({0, 1});
    Input::Press(middle);
    Input::CancelTouches();
    Input::Press({1, 1});
    Input::Release();
    // Queued input is spread over several frames, so a single step would not be enough.
    FrameLoop::Play(0.2);
    std::erase_if(Diary, [](auto& line) { return line == "draw" || line == "end"; });
    EXPECT_THAT(Diary, testing::ElementsAre("Left", "Right", "wheel 1"));
}

TEST_F(Loops, TenSecondsOfPlayTakeMilliseconds)
{
    auto start = OwnTime::now();
    auto done = Delay(10);
    FrameLoop::Play(9.9);
    EXPECT_FALSE(done.IsDone());
    FrameLoop::Play(0.2);
    EXPECT_TRUE(done.IsDone());
    // Measured on the real clock: ten played seconds must not take ten real ones.
    EXPECT_LT(OwnTime::now() - start, std::chrono::seconds(2));
}
}
}
