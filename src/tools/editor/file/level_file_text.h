#pragma once

#include "level/file/bubble_level_vo.h"

#include <string>
#include <string_view>

namespace velmora
{
// A level as its file has it: a line for each member, and one for each cell. What stood there before stays as somebody
// wrote it, unless it was changed: a comparison shows what a maker has done, and nothing else.
std::string WriteLevelFile(const BubbleLevelVo& level, std::string_view before);
}
