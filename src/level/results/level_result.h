#pragma once

#include "game.h"

#include <cstdint>

namespace velmora
{
enum class CompletionResult : std::int32_t
{
    Undefined = 0, // play goes on
    Failed = 1,
    Won = 2
};

// How close it was.
enum class CompletionGrade : std::int32_t
{
    Regular = 0,
    NearWin = 1,
    NearFail = 2,
    WinEasy = 3,
    FailHard = 4
};

// What one look at the level says.
struct LevelResult
{
    CompletionResult Result = CompletionResult::Undefined;
    CompletionGrade Grade = CompletionGrade::Regular;
};

constexpr bool IsLevelCompleted(CompletionResult result)
{
    return result != CompletionResult::Undefined;
}
}
