#pragma once

#include "engine/tasks/task.h"
#include "grid/grid_item.h"

namespace velmora
{
// Moves the character that wants to get to the top.
class ILeadUpController
{
public:
    virtual ~ILeadUpController() = default;
    // After a shot, in which these items fall. Over when the character has arrived.
    virtual Task<> ExecuteAsync(GridItemIdList fallingIds) = 0;
};
}
