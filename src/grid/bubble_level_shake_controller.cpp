/*
 * Plays a short punch on the play field after a delay, 0.25 seconds in all, and hands back a task
 * for it.
 */
#include "grid/bubble_level_shake_controller.h"

#include "engine/tweens/tweens.h"
#include "foundation/random/visual_random.h"

namespace velmora
{
namespace
{
constexpr Vec2 Jolt{0.05f, 0.15f}; // to either side, and up
constexpr float DelaySeconds = 0.15f;
constexpr float Seconds = 0.1f;
}

Task<> BubbleLevelShakeController::AnimateShakeAsync()
{
    auto field = _level.PlayField();
    // Without a play field, or during a jolt, the caller gets a finished task and doesn't wait for
    // the running one.
    if (!field || _shake.IsRunning())
        return DoneTask();
    Vec2 by{VisualRandom(-Jolt.x, Jolt.x), Jolt.y};
    _shake =
        Sequence(*field).Wait(DelaySeconds).Append(PunchPosition(*field, by, Seconds, 10, 0).Ease(Ease::InOutBack));
    return _shake.AsTask(_level.Token());
}
}
