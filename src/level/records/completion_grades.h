#pragma once

#include "level/results/level_result.h"

#include <string>
#include <string_view>
#include <vector>

// Grades as they are saved: names joined by commas.
namespace velmora::CompletionGrades
{
// A name that no grade has is left out: one bad value must not keep later levels from starting.
std::vector<CompletionGrade> Parse(std::string_view text);
std::string ToText(const std::vector<CompletionGrade>& grades);
}
