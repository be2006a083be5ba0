#pragma once

#include "grid/grid_item_type_set.h"

namespace velmora
{
// What lies over other items until something happens beside or below it.
struct UncoverBubblesConfig
{
    GridItemTypeSet Types{GridItemType::Cloud};
    bool IsUncover(GridItemType type) const { return Types.Contains(type); }
};
}
