#pragma once

#include "grid/grid_item_types.h"

namespace velmora
{
// What doesn't count as a bubble to clear or a bubble destroyed: obstacles, helpers, layers and marks.
struct NonCountableBubblesConfig
{
    static constexpr GridItemTypeSet Types =
        GridItemTypeSet{GridItemType::Poisoned, GridItemType::RandomColor, GridItemType::RandomMultiColors} |
        GridItemTypes::Boosters | GridItemTypes::Blockers | GridItemTypes::Potions |
        GridItemTypes::TakesColorFromBelowLayerTypes | GridItemTypes::AddShots |
        GridItemTypes::BagOfBlastSpawnedBoosters | GridItemTypes::VirtualGridItemTypes;

    static constexpr bool IsNonCountable(GridItemType type) { return Types.Contains(type); }
};
}
