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
    Disposable subscription([&] { events.EventFired.Remove(&isFired); });
    events.EventFired.Add(&isFired, [&](const std::string& name) { isFired = isFired || name == expectedEventName; });
    CancellationSource ended{token, events.Token()};
    co_await WasCancelled(
        WaitUntil([&, end = Time::Now + waitEventTimeoutSec] { return isFired || Time::Now >= end; }, ended.Token()));
}

Task<> WaitForMomentAsync(Task<> moment, CancellationToken token, double timeoutSec)
{
    auto isOver = [=, end = Time::Now + timeoutSec] { return moment.IsDone() || Time::Now >= end; };
    co_await WasCancelled(WaitUntil(isOver, token));
}
}
