#pragma once

#include "level/file/bubble_level_vo.h"

namespace velmora
{
// A level as the text that BubbleLevelVoFactory reads: on one line, or set in by so many blanks.
std::string WriteLevel(const BubbleLevelVo& level, int indent = 0);
}
