#pragma once

#include "level/file/bubble_level_vo.h"

namespace velmora
{
// Refuses a level that asks for what this game can't do yet, and says what that is: better than a level that can't
// be won.
void CheckLevelContent(const BubbleLevelVo& level);
}
