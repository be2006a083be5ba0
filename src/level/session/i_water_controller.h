#pragma once

#include "engine/tasks/task.h"
#include "game.h"

namespace velmora
{
// The water that rises in some levels.
class IWaterController
{
public:
    virtual ~IWaterController() = default;
    // Back to where it began, if it has risen.
    virtual Task<> TryDrainWaterAsync() = 0;
    // It doesn't rise after this shot.
    virtual void MarkPopped() = 0;
};
}
