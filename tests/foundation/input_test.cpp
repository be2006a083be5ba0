/*
 * Feeds made-up touches and wheel turns to the input classes and compares the events they raise,
 * written as words into a diary. Each step is an Input call, some frames through Play, and then
 * Written, which hands over the diary and empties it. The typed test holds both devices to the
 * same gestures, while pinching is tested for each in its own way.
 */
#include "engine/loop/frame_loop.h"
#include "foundation/input/game_input.h"
#include "foundation/input/input_installer.h"

#include <fmt/format.h>
#include <gmock/gmock.h>

namespace velmora
{
namespace
{
template <class T>
class Gestures : public testing::Test
{
protected:
    Gestures()
    {
        // Input is shared between tests, so leftover touches are dropped and two frames pass
        // before anything is subscribed.
        Input::CancelTouches();
        FrameLoop::Step();
        FrameLoop::Step();
        input.StartTouch.Add(this, [this](Vec2, int finger) { Write(fmt::format("start {}", finger)); });
        input.FinishTouch.Add(this, [this](Vec2 at) { Write(fmt::format("finish {}", at.x)); });
        input.Tap.Add(this, [this](Vec2) { Write("tap"); });
        input.Swiped.Add(this, [this](Vec2 by) { Write(fmt::format("swipe {}", by.x)); });
        input.HoldInterrupted.Add(this, [this] { Write("moves"); });
        input.Pinched.Add(this, [this](Vec2 at, float before, float now)
                          { Write(fmt::format("pinch {}: {} {}", at.x, before, now)); });
    }
    void Write(std::string word) { diary += (diary.empty() ? "" : ", ") + word; }
    void Play(int frames)
    {
        for (; frames; frames--)
        {
            FrameLoop::Step(0.1);
            input.UpdateInput();
        }
    }
    std::string Written() { return std::exchange(diary, ""); }

    // Must stay before the input, which is built from it.
    InputConfig config;
    T input{config};
    std::string diary;
};
using Devices = testing::Types<MobileInput, StandaloneInput>;
TYPED_TEST_SUITE(Gestures, Devices);

TYPED_TEST(Gestures, TellTapsHoldsAndSwipesApart)
{
    Input::Press({100, 100});
    this->Play(2);
    EXPECT_TRUE(this->input.IsHold());
    Input::Release();
    this->Play(2);
    EXPECT_EQ(this->Written(), "start 0, tap, finish 100");

    Input::Press({100, 100});
    // Five frames of 0.1 make half a second, against 0.2 for the tap above.
    this->Play(5);
    Input::Release();
    this->Play(1);
    EXPECT_EQ(this->Written(), "start 0, finish 100") << "too long for a tap";

    Input::Press({100, 100});
    this->Play(1);
    // The first 4 units write nothing, and the next swipe counts from 104, not 100: 114 - 104 =
    // 10, then 130 - 114 = 16.
    for (float x : {104.0f, 114.0f, 130.0f})
    {
        Input::Move({x, 100});
        this->Play(1);
    }
    Input::Release();
    this->Play(1);
    EXPECT_EQ(this->Written(), "start 0, swipe 10, moves, swipe 16, finish 130");
}

using Fingers = Gestures<MobileInput>;
TEST_F(Fingers, TwoPinchAndTouchesThatVanishEndOnce)
{
    Input::Press({100, 100});
    Play(1);
    Input::Press({200, 100}, 1);
    Play(1);
    Input::Move({240, 100}, 1);
    Play(1);
    // The pinch is at the middle of the fingers, (100 + 240) / 2 = 170, and their distance grows
    // from 100 to 140.
    EXPECT_EQ(Written(), "start 0, start 1, pinch 170: 100 140");
    Input::Release(1);
    Play(1);
    EXPECT_EQ(Written(), "");
    Input::CancelTouches();
    Play(3);
    // Three frames pass to show that the finish isn't repeated.
    EXPECT_EQ(Written(), "finish 100");
}

using Mouse = Gestures<StandaloneInput>;
TEST_F(Mouse, WheelPinches)
{
    Input::TurnWheel({0, 1});
    Play(1);
    Input::TurnWheel({0, -3});
    Play(1);
    // Turning by -3 halves just once, so the ratio isn't multiplied for each unit.
    EXPECT_THAT(Written(), testing::MatchesRegex("pinch [0-9]+: 1 2, pinch [0-9]+: 1 0.5"));
}
}
}
