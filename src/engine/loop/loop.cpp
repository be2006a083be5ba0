/*
 * Runs a frame in a fixed order, from clocks and input through fixed and usual updates to drawing,
 * destruction and the change of scene. Time that the fixed updates haven't used yet stays in
 * FixedTimeOwed.
 */
#include "engine/loop/loop.h"

#include "engine/base/log.h"
#include "engine/input/input.h"
#include "engine/outside/http.h"
#include "engine/scene/object_loop.h"
#include "engine/scene/scene_manager.h"
#include "engine/tasks/time.h"
#include "engine/tasks/waits.h"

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
    double played = std::min(seconds, Loop::LongestFrame) * Time::Scale;
    Time::Delta = static_cast<float>(played);
    Time::Now += played;
    FixedTimeOwed += played;
}

// Movements that must not depend on how fast frames come see a frame of always the same length.
void RunFixedUpdates()
{
    // Fixed updates read the same Time::Delta as others, so it is swapped for them and put back.
    float delta = std::exchange(Time::Delta, Time::FixedDelta);
    for (; FixedTimeOwed >= Time::FixedDelta; FixedTimeOwed -= Time::FixedDelta)
        ObjectLoop::RunFixedUpdates();
    Time::Delta = delta;
}

// An exception from a listener ends here, so the steps after it in Step() still run.
void Tell(const Event<>& event)
{
    try
    {
        event.Raise();
    }
    catch (...)
    {
        LogError("In the frame: {}", Describe(std::current_exception()));
    }
}
}

void Loop::Step(double seconds)
{
    AdvanceClocks(seconds);
    Input::BeginFrame();
    RunFixedUpdates();

    SceneManager::Tick();
    ObjectLoop::RunUpdates();
    Http::Poll();
    Waits::RunUpdate();

    ObjectLoop::RunLateUpdates();
    Tell(Drawing);

    Waits::RunEndOfFrame();
    ObjectLoop::DestroyPending();
    SceneManager::ChangeScene();
    Tell(Ended);
}

void Loop::Play(double seconds)
{
    // Half a frame less absorbs rounding: 0.05 seconds end after three steps, even if their sum
    // falls a hair short.
    for (double end = Time::RealNow + seconds - UsualFrame / 2; Time::RealNow < end;)
        Step();
}
}
