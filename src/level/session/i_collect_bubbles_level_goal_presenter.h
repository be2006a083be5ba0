#pragma once

#include "engine/base/math.h"
#include "game.h"

namespace velmora
{
// Shows how much was collected.
class ICollectBubblesLevelGoalPresenter
{
public:
    virtual ~ICollectBubblesLevelGoalPresenter() = default;
    // In the world: where collected items fly.
    virtual Vec2 StatusPosition() const = 0;
    // One has arrived.
    virtual void UpdateState() = 0;
};
}
