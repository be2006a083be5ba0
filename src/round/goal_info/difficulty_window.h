#pragma once

#include "level/records/level_vo.h"

#include <string>

namespace velmora
{
// Windows that tell of a level look different for hard ones: each look is a template of its own.
inline std::string ForDifficulty(std::string windowId, LevelDifficulty difficulty)
{
    switch (difficulty)
    {
    case LevelDifficulty::Hard:
        return windowId + "_Hard";
    case LevelDifficulty::SuperHard:
        return windowId + "_SuperHard";
    case LevelDifficulty::Regular:
        break;
    }
    return windowId;
}
}
