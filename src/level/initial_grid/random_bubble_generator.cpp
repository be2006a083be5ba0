/*
 * Settles the open colours of a grid. GetActiveColors gathers the distinct colours that the items
 * have, and its result is meant for Generate, which replaces each random item by a concrete type
 * drawn from that list. Generate keeps two lists, filled up to one and to two colours, so that
 * both kinds of draw have enough to choose from.
 */
#include "level/initial_grid/random_bubble_generator.h"

#include "foundation/random/random_number_generator.h"
#include "grid/grid_item_type_to_colors.h"

#include <algorithm>

namespace velmora
{
namespace
{
int DrawIndex(const std::vector<GridItemColor>& colors)
{
    return RandomNumberGeneratorProvider::Instance->Next(0, static_cast<int>(colors.size()));
}

std::vector<GridItemColor> GetRandomMultiColors(const std::vector<GridItemColor>& colors)
{
    int first = DrawIndex(colors);
    int second = DrawIndex(colors);
    // Draws again until the indices differ, which needs at least two entries to come to an end;
    // Generate therefore passes the list filled up to two.
    while (second == first)
        second = DrawIndex(colors);
    return {colors[first], colors[second]};
}

std::vector<GridItemColor> FilledUp(std::vector<GridItemColor> colors, std::size_t count)
{
    // A list that is long enough stays as it is. With one active colour and a count of 2, the
    // first plain colour that differs from it is added.
    for (GridItemType type : GridItemTypes::Colors)
        if (GridItemColor color = GridItemTypeToColors::ColorsOf(type)[0];
            colors.size() < count && std::ranges::find(colors, color) == colors.end())
            colors.push_back(color);
    return colors;
}
}

std::vector<GridItemColor> ActiveColorsProvider::GetActiveColors(const BubblesGameFieldRepository& repository)
{
    std::vector<GridItemColor> colors;
    for (auto& [coordinate, items] : repository.GridItemsPerCoordinateStorage())
        for (const GridItem& item : items)
            for (GridItemColor color : GridItemTypeToColors::ColorsOf(item.Type))
                if (color != GridItemColor::None && std::ranges::find(colors, color) == colors.end())
                    colors.push_back(color);
    return colors;
}

void RandomBubbleGenerator::Generate(BubblesGameFieldRepository& repository,
                                     const std::vector<GridItemColor>& activeColors)
{
    auto one = FilledUp(activeColors, 1);
    auto two = FilledUp(activeColors, 2);
    for (auto& [coordinate, items] : repository.GridItemsPerCoordinateStorage())
        for (const GridItem& item : items)
        {
            if (item.Type == GridItemType::RandomColor)
                repository.ChangeGridItemType(item.Id, GridItemTypeToColors::GetTypeByColor(one[DrawIndex(one)]));
            else if (item.Type == GridItemType::RandomMultiColors)
                repository.ChangeGridItemType(item.Id, GridItemTypeToColors::GetTypeByColors(
                                                           ColoredBubbleType::Color, GetRandomMultiColors(two)));
        }
}
}
