#pragma once

#include "grid/grid_item_types.h"

namespace velmora
{
// What flies to the goal when it pops. A collect goal counts all of it, whatever its entry in the level's file names.
struct CollectBubblesConfig
{
    static constexpr GridItemTypeSet Types =
        GridItemTypes::Creatures | GridItemTypes::Fruits | GridItemTypes::Hats | GridItemTypes::Coins;

    static constexpr bool IsCollectible(GridItemType type) { return Types.Contains(type); }
};
}
