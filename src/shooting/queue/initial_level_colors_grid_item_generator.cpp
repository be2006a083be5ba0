#include "shooting/queue/initial_level_colors_grid_item_generator.h"

#include "foundation/collections/list_extensions.h"
#include "grid/bubbles_utils.h"
#include "grid/grid_item_types.h"

namespace velmora
{
void InitialLevelColorsGridItemGenerator::InitializeLevel()
{
    auto types = BubblesUtils::GetAvailableColorTypes(_level.TypeTotals());
    for (auto color : GridItemTypes::Colors)
        if (BubblesUtils::IsMatchingOtherTypes(types, color))
            _colors.push_back(color);
    // A level without colours has to go on too.
    if (_colors.empty())
        _colors.push_back(GridItemType::Blue);
}

std::optional<GridItem> InitialLevelColorsGridItemGenerator::Generate()
{
    return NewGridItem(ListExtensions::GetRandom(_colors));
}
}
