#pragma once

#include "engine/base/ordered_map.h"
#include "grid/bubble_vo.h"
#include "grid/bubbles_game_field_repository.h"
#include "grid/grid_item_type.h"

#include <algorithm>
#include <vector>

namespace velmora
{
class BubbleViewsRepository;
}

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

// A field with the cells of a level file; every item gets a new id. Of two cells at one place the later counts.
BubblesGameFieldRepository CreateGameField(const std::vector<BubbleVo>& cells);

// A field as the bubbles hang on screen, without the ceiling: all of it, or the rows that the player sees.
BubblesGameFieldRepository CreateGameField(const BubbleViewsRepository& views, bool onlyVisible,
                                           bool includePartiallyVisible);

// The row of the ceiling, -1 without one.
int GetCellingRow(const BubbleViewsRepository& views);

// The types of which there is at least one.
std::vector<GridItemType> GetAvailableColorTypes(const OrderedMap<GridItemType, int>& typeTotals);
}
