/*
 * Lets a coroutine wait until an animation reports a name, or until time runs out or the wait is
 * cancelled. The wait for a name turns the event into a flag and leaves the polling to
 * WaitForMomentAsync.
 */
#include "foundation/animators/animation_events_delegate.h"

#include "engine/tasks/time.h"
#include "engine/tasks/waits.h"

namespace velmora
{
namespace
{
const RegisterComponent<AnimationEventsDelegate> AnimationEventsDelegateRegistered;
}

void AnimationEventsDelegate::Describe(Fields<AnimationEventsDelegate>& fields)
{
    fields.Call("FireEvent", &AnimationEventsDelegate::FireEvent);
}

Task<> WaiForEventAsync(AnimationEventsDelegate& events, std::string expectedEventName, CancellationToken token,
                        double waitEventTimeoutSec)
{
    bool isFired = false;
    // Declared after isFired, so it is destroyed first: the handler is removed while the flag it
    // writes to still exists.
    Disposable subscription([&] { events.EventFired.Remove(&isFired); });
    events.EventFired.Add(&isFired, [&](const std::string& name) { isFired = isFired || name == expectedEventName; });
    CancellationSource ended{token, events.Token()};
    co_await WaitForMomentAsync([&] { return isFired; }, ended.Token(), waitEventTimeoutSec);
}

Task<> WaitForMomentAsync(std::move_only_function<bool()> hasCome, CancellationToken token, double timeoutSec)
{
    // The end is fixed once, when the wait begins: 10 seconds from 25 end at 35. WasCancelled
    // keeps a cancellation from reaching the caller as an error.
    co_await WasCancelled(
        WaitUntil([&, end = Time::Now + timeoutSec] { return hasCome() || Time::Now >= end; }, std::move(token)));
}
}
