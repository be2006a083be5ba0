#pragma once

#include "game.h"

#include <cstdint>

namespace velmora
{
// What loses a level. Several reasons at once are told in this order.
enum class LevelFailConditionType : std::int32_t
{
    SinkLevel = 0,
    OutOfShots = 1,
    RowsCountExceeded = 2,
    TimeSpan = 3
};

// One fail condition of a level file.
struct LevelFailConditionPayload
{
    velmora::LevelFailConditionType LevelFailConditionType{};
    int RowsCount = 0; // RowsCountExceeded: so many occupied rows are allowed
    int Seconds = 0;   // TimeSpan: the time limit
    bool operator==(const LevelFailConditionPayload&) const = default;
};
}
