#pragma once

#include "grid/grid_item_type.h"

#include <cstdint>
#include <vector>

namespace velmora
{
// What wins a level. Level files write the names, so they stay as they are spelled.
enum class LevelGoalType : std::int32_t
{
    CleaAllBubbles = 0,
    CollectBubbles = 1,
    LeadUp = 2,
    MaxScore = 3,
    BonusLevel = 4
};

// One goal of a level file.
struct LevelGoalVO
{
    velmora::LevelGoalType LevelGoalType{};
    std::vector<GridItemType> GridItemTypes; // to collect: chooses the goal's picture and nothing else
    bool operator==(const LevelGoalVO&) const = default;
};
}
