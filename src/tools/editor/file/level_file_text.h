#pragma once

#include "level/file/bubble_level_vo.h"

#include <string>

namespace velmora
{
// A level as its file has it: a line for each member, and one for each cell, so that a comparison shows what was
// changed.
std::string WriteLevelFile(const BubbleLevelVo& level);
}
