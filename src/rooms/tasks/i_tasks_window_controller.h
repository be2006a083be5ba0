#pragma once

#include "engine/tasks/task.h"
#include "game.h"

namespace velmora
{
// Shows what can be done in the active room.
class ITasksWindowController
{
public:
    virtual ~ITasksWindowController() = default;
    virtual Task<> OpenTasksWindowAsync(CancellationToken token) = 0;
};
}
