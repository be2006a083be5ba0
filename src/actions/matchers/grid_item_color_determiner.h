#pragma once

#include "grid/bubbles_game_field_repository.h"

#include <optional>
#include <vector>

namespace velmora
{
// What an item counts as when colours are matched. Poison and chains have no colour of their own: they count as the
// bubble they lie on.
namespace GridItemColorDeterminer
{
// The item, or the highest of the poison and chains that lie directly on it. Nothing where the field hides the item.
std::optional<GridItem> GetTopGridItem(GridItemId id, const BubblesGameFieldRepository& field);
GridItemType GetColor(const GridItem& item, const BubblesGameFieldRepository& field);
// The plain colour that most of them match; of several, the one that comes first. One of them must have a colour.
GridItemType GetMostFrequentColor(const std::vector<GridItemType>& types);
}
}
