/*
 * Draws a random swap of the active colours, applies it to the grid and keeps it for later types.
 * RecolorRepository must run first: until then TryChangeGridItemType finds no swap and leaves the
 * colours as they are.
 */
#include "level/initial_grid/bubble_recolorer.h"

#include "foundation/collections/list_extensions.h"
#include "grid/grid_item_type_to_colors.h"
#include "level/initial_grid/grid_item_color_clusters_finder.h"

namespace velmora
{
void BubbleRecolorer::RecolorRepository(BubblesGameFieldRepository& repository,
                                        const BubblesGameFieldRepository& virtualRepository,
                                        const std::vector<GridItemColor>& activeColors)
{
    // Both lists hold the same colours, so pairing them by index gives each a partner and never
    // joins two into one.
    auto shuffled = ListExtensions::Shuffle(activeColors);
    _mappedColors.clear();
    for (std::size_t i = 0; i < activeColors.size(); i++)
        _mappedColors[activeColors[i]] = shuffled[i];

    for (auto& [coordinate, items] : repository.GridItemsPerCoordinateStorage())
        if (!IsMarked(virtualRepository, coordinate, GridItemType::ForbidRecolor))
            for (const GridItem& item : items)
                if (auto type = TryChangeGridItemType(item.Type))
                    repository.ChangeGridItemType(item.Id, *type);
}

std::optional<GridItemType> BubbleRecolorer::TryChangeGridItemType(GridItemType gridItemType) const
{
    if (!GridItemTypeToColors::HasColor(gridItemType))
        return {};
    auto colors = GridItemTypeToColors::ColorsOf(gridItemType);
    // Each colour is looked up once: if red becomes blue and blue becomes green, red ends as blue.
    // Colours outside the swap stay.
    for (GridItemColor& color : colors)
        if (auto mapped = _mappedColors.find(color); mapped != _mappedColors.end())
            color = mapped->second;
    return GridItemTypeToColors::Recolor(gridItemType, colors);
}
}
