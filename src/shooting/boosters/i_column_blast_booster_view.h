#pragma once

#include "engine/events/event.h"
#include "engine/tasks/task.h"
#include "game.h"

namespace velmora
{
// The column blast on its way through the grid.
class IColumnBoosterAnimator
{
public:
    virtual ~IColumnBoosterAnimator() = default;
    // It sets off to this place in the world.
    Event<Vec2> CoordinateReached;
    // The flight that the shooter has begun.
    virtual Task<> ActiveAnimation() const = 0;
};

// A component of the booster's bubble.
class IColumnBlastBoosterView
{
public:
    virtual ~IColumnBlastBoosterView() = default;
    virtual IColumnBoosterAnimator& BoosterAnimator() const = 0;
};
}
