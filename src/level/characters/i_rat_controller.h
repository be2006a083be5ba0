#pragma once

#include "engine/base/math.h"
#include "engine/tasks/task.h"
#include "game.h"

namespace velmora
{
// What ice, poison and frost potions have to do with the rat that lets them grow. It is there in levels with Reze.
class IRatController
{
public:
    virtual ~IRatController() = default;

    // In the world: where what it throws leaves its hand, and where things are thrown at it.
    virtual Vec2 HandThrowPosition() const = 0;
    virtual Vec2 AimPoint() const = 0;

    virtual Task<> BlowGumAsync(CancellationToken token) = 0;
    // It eats, and nothing spreads meanwhile.
    virtual Task<> FrostAsync() = 0;
};
}
