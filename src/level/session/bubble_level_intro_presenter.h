#pragma once

#include "engine/tasks/task.h"
#include "game.h"

namespace velmora
{
// Shows the level before it begins.
class IBubbleLevelIntroPresenter
{
public:
    virtual ~IBubbleLevelIntroPresenter() = default;
    virtual void Init() = 0;
    virtual Task<> Show() = 0;
};
}
