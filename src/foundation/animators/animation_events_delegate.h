#pragma once

#include "engine/events/event.h"
#include "engine/scene/component_type.h"
#include "engine/tasks/task.h"
#include "game.h"

#include <string>

namespace velmora
{
// Lets a clip tell the game what it has come to: clips call its "FireEvent" with a name.
class AnimationEventsDelegate : public Component
{
public:
    static void Describe(Fields<AnimationEventsDelegate>& fields);

    Event<const std::string&> EventFired;
    void FireEvent(std::string eventName) { EventFired.Raise(eventName); }
};

// Longer than any clip takes: so long a wait for one goes on when the clip forgets to tell.
inline constexpr double ClipPatienceSec = 10;

// Until the clip tells this name. Also over, without an error, when the game's time is up, the token is cancelled or
// the object is destroyed: an animation that forgets to tell holds nothing up.
Task<> WaiForEventAsync(AnimationEventsDelegate& events, std::string expectedEventName, CancellationToken token,
                        double waitEventTimeoutSec = ClipPatienceSec);
// The same for a moment that is reported in another way.
Task<> WaitForMomentAsync(std::move_only_function<bool()> hasCome, CancellationToken token,
                          double timeoutSec = ClipPatienceSec);
}
