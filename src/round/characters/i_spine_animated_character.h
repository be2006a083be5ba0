#pragma once

#include "engine/base/math.h"
#include "engine/tasks/task.h"
#include "game.h"

namespace velmora
{
// The body of a character, as those move it who don't care what it looks like.
class ISpineAnimatedCharacter
{
public:
    virtual ~ISpineAnimatedCharacter() = default;

    virtual float TimeScale() const = 0;
    virtual void SetTimeScale(float scale) = 0;
    // In the world: where what it throws leaves its hand.
    virtual Vec2 HandThrowPosition() const = 0;

    // Over when the animation has been through once, or when another one takes its place. It isn't followed by any.
    virtual Task<> PlayAnimationAsync(std::string animationName, bool loop, float timeScale) = 0;
    // Over when the animation tells of this moment; it plays on, and then the character is idle again. A scale below
    // 0 leaves its speed alone.
    virtual Task<> PlayAnimationAsync(std::string animationName, std::string eventName, float customTimeScale) = 0;
    virtual void ResetCurrentToIdle() = 0;
};
}
