#pragma once

#include "engine/events/event.h"
#include "game.h"

#include <utility>

namespace velmora
{
// Something in the level moves, and others should wait with what needs it to stand still.
class ILevelAnimation
{
public:
    virtual ~ILevelAnimation() = default;
    Event<ILevelAnimation&> AnimationStarted;
    Event<ILevelAnimation&> AnimationFinished;
    bool IsAnimating() const { return _isAnimating; }

protected:
    void SetIsAnimating(bool isAnimating)
    {
        if (std::exchange(_isAnimating, isAnimating) != isAnimating)
            Tell("The level moves", isAnimating ? AnimationStarted : AnimationFinished, *this);
    }

private:
    bool _isAnimating = false;
};
}
