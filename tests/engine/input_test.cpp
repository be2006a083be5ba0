/*
 * Checks how input that arrives between frames is dealt out to them. Calls such as Press and Move
 * queue up, and BeginFrame takes on as much as one frame may show, so a press and its release fall
 * into different frames. The state is shared by all tests, so each one ends with its touches and
 * keys released.
 */
#include "engine/base/enum_names.h"
#include "engine/input/input.h"

#include <fmt/format.h>
#include <gtest/gtest.h>

namespace engine
{
namespace
{
// Begins the next frame and writes its touches as id, phase and x: "0:Began:1 " is the first
// finger going down at x = 1.
std::string Frame()
{
    Input::BeginFrame();
    std::string text;
    for (auto& touch : Input::Touches())
        text += fmt::format("{}:{}:{} ", touch.id, EnumName(touch.phase), touch.position.x);
    return text;
}

TEST(Input, AHeldButtonIsATouch)
{
    Input::Press({1, 0});
    Input::Move({2, 0});
    Input::Move({3, 0});
    // The press has a frame to itself. Both moves wait for the next one and merge there: from 1 to
    // 3, a delta of 2.
    EXPECT_EQ(Frame(), "0:Began:1 ");
    EXPECT_TRUE(Input::WentDown(Key::LeftMouse));
    EXPECT_EQ(Frame(), "0:Moved:3 ");
    EXPECT_EQ(Input::Touches()[0].delta, (Vec2{2, 0}));
    EXPECT_FALSE(Input::WentDown(Key::LeftMouse));
    EXPECT_TRUE(Input::IsHeld(Key::LeftMouse));
    EXPECT_EQ(Frame(), "0:Stationary:3 ");
    Input::Release();
    EXPECT_EQ(Frame(), "0:Ended:3 ");
    EXPECT_TRUE(Input::WentUp(Key::LeftMouse));
    EXPECT_EQ(Frame(), "");
    EXPECT_EQ(Input::MousePosition(), (Vec2{3, 0}));
}

TEST(Input, PressesAndReleasesCountWhereTheyWere)
{
    Input::Press({1, 0});
    Input::Move({2, 0});
    Input::Release();
    Input::Move({3, 0});
    Frame();
    EXPECT_TRUE(Input::WentDown(Key::LeftMouse));
    // Three frames see 1, 2 and 3: the press keeps its place, the release comes where the first
    // move led, and the last move follows alone.
    EXPECT_EQ(Input::MousePosition(), (Vec2{1, 0}));
    Frame();
    EXPECT_TRUE(Input::WentUp(Key::LeftMouse));
    EXPECT_EQ(Input::MousePosition(), (Vec2{2, 0}));
    Frame();
    EXPECT_EQ(Input::MousePosition(), (Vec2{3, 0}));
}

TEST(Input, QuickTapsAreAllSeen)
{
    // Both taps are queued before any frame begins, and neither may swallow the other.
    for (float x : {1.0f, 2.0f})
    {
        Input::Press({x, 0});
        Input::Release();
    }
    EXPECT_EQ(Frame() + Frame() + Frame() + Frame() + Frame(), "0:Began:1 0:Ended:1 0:Began:2 0:Ended:2 ");
    Input::PressKey(Key::A);
    Input::ReleaseKey(Key::A);
    Frame();
    // Pressed and released before the frame, the key still counts as held for this one; the
    // release shows in the next.
    EXPECT_TRUE(Input::WentDown(Key::A) && Input::IsHeld(Key::A) && !Input::WentUp(Key::A));
    Frame();
    EXPECT_TRUE(!Input::WentDown(Key::A) && !Input::IsHeld(Key::A) && Input::WentUp(Key::A));
}

TEST(Input, ASecondFingerAndACancel)
{
    Input::Press({1, 0});
    // The second argument is the finger's id; without it the touch has id 0.
    Input::Press({5, 0}, 1);
    EXPECT_EQ(Frame(), "0:Began:1 1:Began:5 ");
    Input::CancelTouches();
    EXPECT_EQ(Frame(), "0:Cancelled:1 1:Cancelled:5 ");
    EXPECT_EQ(Frame(), "");
    // Cancelling also lets go of the mouse button that the first finger stands for.
    EXPECT_FALSE(Input::IsHeld(Key::LeftMouse));
}

TEST(Input, ATouchEndsAsItFirstDid)
{
    Input::Press({1, 0});
    Frame();
    Input::Release();
    // The touch has already ended, so the cancel changes nothing; below, the release after a
    // cancel is ignored in the same way.
    Input::CancelTouches();
    EXPECT_EQ(Frame(), "0:Ended:1 ");
    Input::Press({1, 0});
    Frame();
    Input::CancelTouches();
    Input::Release();
    EXPECT_EQ(Frame(), "0:Cancelled:1 ");
    EXPECT_EQ(Frame(), "");
}

TEST(Input, WheelAndTextLastAFrame)
{
    Input::TurnWheel({0, 1});
    Input::TurnWheel({0, 1});
    Input::Type("a");
    Frame();
    // Two turns within one frame add up, and the next frame starts again from nothing.
    EXPECT_EQ(Input::Wheel(), (Vec2{0, 2}));
    EXPECT_EQ(Input::TypedText(), "a");
    Frame();
    EXPECT_EQ(Input::Wheel(), Vec2());
    EXPECT_EQ(Input::TypedText(), "");
}
}
}
