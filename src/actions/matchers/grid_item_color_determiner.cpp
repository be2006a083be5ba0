/*
 * Finds the colour an item counts as, looking through layers that have none of their own, and the
 * colour most common among several types.
 */
#include "actions/matchers/grid_item_color_determiner.h"

#include "grid/grid_item_types.h"

#include <algorithm>
#include <ranges>
#include <stdexcept>

namespace velmora::GridItemColorDeterminer
{
namespace
{
bool TakesColorFromBelow(const GridItem& item)
{
    return GridItemTypes::TakesColorFromBelowLayerTypes.Contains(item.Type);
}
}

std::optional<GridItem> GetTopGridItem(GridItemId id, const BubblesGameFieldRepository& field)
{
    auto items = field.GetSameCoordinateGridItems(id);
    auto* top = std::ranges::find(items, id, &GridItem::Id);
    if (top == items.end())
        return {};
    // Stops at the first layer with a type of its own: from a bubble under poison and a chain it
    // climbs to the chain.
    while (top + 1 != items.end() && TakesColorFromBelow(top[1]))
        top++;
    return *top;
}

GridItemType GetColor(const GridItem& item, const BubblesGameFieldRepository& field)
{
    if (!TakesColorFromBelow(item))
        return item.Type;
    // Walks the cell from the top down, so poison on a red bubble gives red.
    for (auto& below : field.GetSameCoordinateGridItems(item.Id) | std::views::reverse)
        if (!TakesColorFromBelow(below))
            return below.Type;
    // With no bubble in the cell the item keeps its own type.
    return item.Type;
}

GridItemType GetMostFrequentColor(const std::vector<GridItemType>& types)
{
    OrderedMap<GridItemType, int> counts;
    // A type that matches several colours counts once for each.
    for (auto type : types)
        for (auto color : GridItemTypes::GetColors(type))
            counts[color]++;
    // The maximum of an empty map would be its end, which can't be dereferenced.
    if (counts.empty())
        throw std::invalid_argument("GetMostFrequentColor: none of the types has a colour");
    return std::ranges::max_element(counts, {}, [](auto& count) { return count.second; })->first;
}
}
