#pragma once

#include "grid/grid_item_type.h"

namespace velmora::BubblesUtils
{
// Whether the two pop together: they are the same, or share a colour.
bool AreMatching(GridItemType type1, GridItemType type2);
}
