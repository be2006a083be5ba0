#pragma once

#include "engine/base/ordered_map.h"
#include "grid/grid_item_type.h"

#include <algorithm>
#include <vector>

namespace velmora::BubblesUtils
{
// Whether the two pop together: they are the same, or share a colour.
bool AreMatching(GridItemType type1, GridItemType type2);

// Whether a bubble of this type would find something to match.
template <class Types>
bool IsMatchingOtherTypes(const Types& types, GridItemType type)
{
    return std::ranges::any_of(types, [&](GridItemType other) { return AreMatching(type, other); });
}

// The types of which there is at least one.
std::vector<GridItemType> GetAvailableColorTypes(const OrderedMap<GridItemType, int>& typeTotals);
}
