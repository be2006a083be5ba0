/*
 * Moves the game on by one frame: first the clocks, then input, the pointer and the fixed updates,
 * then the updates, web answers, waits and tweens, and at last drawing and the clearing up.
 * FixedTimeOwed carries game time from AdvanceClocks() to RunFixedUpdates(), and what is left over
 * to the next frame.
 */
#include "engine/loop/frame_loop.h"

#include "engine/base/log.h"
#include "engine/input/input.h"
#include "engine/outside/http.h"
#include "engine/scene/object_loop.h"
#include "engine/scene/scene_manager.h"
#include "engine/tasks/time.h"
#include "engine/tasks/waits.h"
#include "engine/tweens/tween.h"
#include "engine/widgets/pointer.h"

#include <algorithm>

namespace engine
{
namespace
{
double FixedTimeOwed = 0;

void AdvanceClocks(double seconds)
{
    Time::Frame++;
    Time::RealDelta = static_cast<float>(seconds);
    Time::RealNow += seconds;
    // The limit comes before the scale: after a standstill of 3 seconds, at a scale of 0.5, Now
    // grows by 0.05 and RealNow by 3.
    double played = std::min(seconds, FrameLoop::LongestFrame) * Time::Scale;
    Time::Delta = static_cast<float>(played);
    Time::Now += played;
    FixedTimeOwed += played;
}

// Widgets and touchable things follow the first finger, or one button of the mouse.
void TouchWidgets()
{
    static constexpr std::pair<Key, PointerButton> Buttons[] = {{Key::LeftMouse, PointerButton::Left},
                                                                {Key::RightMouse, PointerButton::Right},
                                                                {Key::MiddleMouse, PointerButton::Middle}};
    // Remembers which button began the press, so that letting go of another one doesn't end it.
    static Key held = Key::None;
    Vec2 point = Input::MousePosition();
    for (auto& touch : Input::Touches())
        if (touch.id == 0 && touch.phase == TouchPhase::Cancelled)
            Pointer::Cancel();
    Pointer::Move(point);
    // Release comes before press, so one button can take over from another within a frame.
    if (Input::WentUp(held))
        Pointer::Release(point);
    for (auto& [key, button] : Buttons)
        if (Input::WentDown(key) && !Pointer::IsDown())
        {
            held = key;
            Pointer::Press(point, button);
        }
    if (Input::Wheel() != Vec2())
        Pointer::TurnWheel(point, Input::Wheel());
}

// Movements that must not depend on how fast frames come see a frame of always the same length.
void RunFixedUpdates()
{
    float delta = std::exchange(Time::Delta, Time::FixedDelta);
    // If FixedDelta were 0.02 and 0.05 were owed, this would run twice and leave 0.01 for later.
    for (; FixedTimeOwed >= Time::FixedDelta; FixedTimeOwed -= Time::FixedDelta)
        ObjectLoop::RunFixedUpdates();
    Time::Delta = delta;
}
}

void FrameLoop::Step(double seconds)
{
    AdvanceClocks(seconds);
    DeliverLog();
    Input::BeginFrame();
    TouchWidgets();
    RunFixedUpdates();

    SceneManager::Tick();
    ObjectLoop::RunUpdates();
    Http::Poll();
    Waits::RunUpdate();
    Tweens::Update();

    ObjectLoop::RunLateUpdates();
    Tell("Drawing", Drawing);
    Tell("Drawing", Covering);
    Tell("Drawing", Drawn);

    Waits::RunEndOfFrame();
    // Comes after drawing and the waits for the frame's end, so these still find the objects that
    // are to go.
    ObjectLoop::DestroyPending();
    SceneManager::ChangeScene();
    Tell("Ending the frame", Ended);
}

// 0.025 seconds are one and a half frames and give two; less than half a frame gives none.
void FrameLoop::Play(double seconds)
{
    // The hair keeps half a frame from falling now to this side and now to that.
    for (auto frames = std::lround(seconds / UsualFrame + 1e-6); frames > 0; frames--)
        Step();
}
}
