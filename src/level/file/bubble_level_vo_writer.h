#pragma once

#include "level/file/bubble_level_vo.h"

namespace velmora
{
// A level as one line of text, which BubbleLevelVoFactory reads.
std::string WriteLevel(const BubbleLevelVo& level);
}
