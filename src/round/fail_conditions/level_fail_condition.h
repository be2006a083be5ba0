#pragma once

#include "engine/tasks/task.h"
#include "level/file/level_fail_condition_type.h"

namespace velmora
{
// One way to lose the level. It may have to wait for something on the way before it knows.
class ILevelFailCondition
{
public:
    virtual ~ILevelFailCondition() = default;
    virtual velmora::LevelFailConditionType LevelFailConditionType() const = 0;
    virtual Task<bool> CheckAsync() = 0;
};
}
