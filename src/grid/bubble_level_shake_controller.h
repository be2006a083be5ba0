#pragma once

#include "engine/tweens/sequence.h"
#include "grid/bubble_level.h"

namespace velmora
{
// Jolts the play field when something blows up.
class BubbleLevelShakeController
{
public:
    explicit BubbleLevelShakeController(const BubbleLevel& level)
        : _level(level)
    {
    }
    // One jolt at a time: another one meanwhile changes nothing.
    Task<> AnimateShakeAsync();

private:
    const BubbleLevel& _level;
    Tween _shake;
};
}
