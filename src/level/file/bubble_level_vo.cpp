/*
 * Answers what a level's data means: which grid item its bag of blasts spawns, whether it has a
 * goal, and which layers of mixed cells are placed or only mark.
 */
#include "level/file/bubble_level_vo.h"

#include "grid/grid_item_types.h"

#include <stdexcept>

#include <algorithm>

namespace velmora
{
GridItemType BagOfBlastsPreLevelBoosterConfig::GetSpawnedGridItemType() const
{
    switch (SpawnedBoosterType)
    {
    case BagOfBlastsSpawnedBoosterType::CircleBlast:
        return GridItemType::CircleBlast;
    case BagOfBlastsSpawnedBoosterType::RowBlast:
        return GridItemType::RowBlast;
    // None ends here too, so ask only when a booster is set.
    default:
        throw std::logic_error("The bag of blasts has no booster of type=" +
                               std::to_string(static_cast<int>(SpawnedBoosterType)));
    }
}

bool BubbleLevelVo::HasGoal(LevelGoalType type) const
{
    // Goals that the file leaves out count as no goals.
    return Goals && std::ranges::find(*Goals, type, &LevelGoalVO::LevelGoalType) != Goals->end();
}

void BubbleLevelVo::SetBubblesAndVirtualBubbles(const std::vector<BubbleVo>& cells)
{
    // Both lists are emptied before the loop reads cells, so cells must be neither of them.
    Bubbles.clear();
    VirtualBubbles.clear();
    for (auto& cell : cells)
    {
        std::vector<GridItemType> placed, marks;
        // Each layer goes to one list, and the order from the bottom up stays within both.
        for (GridItemType type : cell.Types)
            (GridItemTypes::VirtualGridItemTypes.Contains(type) ? marks : placed).push_back(type);
        if (!placed.empty())
            Bubbles.emplace_back(cell.Coordinate, std::move(placed));
        if (!marks.empty())
            VirtualBubbles.emplace_back(cell.Coordinate, std::move(marks));
    }
}
}
