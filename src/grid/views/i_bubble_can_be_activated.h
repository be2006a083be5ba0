#pragma once

#include "engine/tasks/task.h"
#include "game.h"

namespace velmora
{
// An item that does something of its own after a shot: the otter paints its neighbours. A component of its view.
class IBubbleCanBeActivated
{
public:
    virtual ~IBubbleCanBeActivated() = default;
    // Until others may go on. What follows is called off by the second token.
    virtual Task<> ActivateAsync(CancellationToken token, CancellationToken asyncExecutionCancellationToken) = 0;
};
}
