#pragma once

#include "grid/grid_item_types.h"

namespace velmora
{
// The bubbles that Diz replaces, and those whose shots have to match to keep his meter from falling.
struct DizCharacterProgressionGridItemsConfig
{
    GridItemTypeSet Types = GridItemTypes::Colors | GridItemTypes::MultiColors;
    bool Match(GridItemType type) const { return Types.Contains(type); }
};

// What leaves a bubble that Diz replaces.
struct UncoverDizCharacterProgressionGridItemsConfig
{
    GridItemTypeSet Types{GridItemType::Otter};
    bool Match(GridItemType type) const { return Types.Contains(type); }
};
}
