/*
 * Builds fields for the rules, from the cells of a level or from the bubbles on screen, and tells
 * whether two types match. A field from the screen takes along the row of the ceiling and the
 * version of the views; one from level cells has neither. Matching reads a table of colour bits
 * worked out at compile time.
 */
#include "grid/bubbles_utils.h"

#include "grid/grid_item_types.h"
#include "grid/views/bubble_views_repository.h"

namespace velmora::BubblesUtils
{
namespace
{
constexpr int At(GridItemType type)
{
    // Shifts the codes so that they can index an array: Empty (-2) becomes 0, Blue 2 and
    // PinkPurple (96) 98, within the 128 entries.
    return static_cast<int>(type) - static_cast<int>(GridItemType::Empty);
}

// For each type one bit for each colour group that holds it: the aim asks thousands of times a second.
constexpr auto Groups = []
{
    std::array<unsigned char, 128> groups{};
    // An entry has eight bits, so there is room for groups 0 to 7.
    for (std::size_t i = 0; i < GridItemTypes::Matches.size(); i++)
        for (auto type : GridItemTypes::Matches[i])
            groups[At(type)] |= 1 << i;
    return groups;
}();
}

bool AreMatching(GridItemType type1, GridItemType type2)
{
    // The first test lets a type that is in no group match itself.
    return type1 == type2 || (Groups.at(At(type1)) & Groups.at(At(type2))) != 0;
}

BubblesGameFieldRepository CreateGameField(const std::vector<BubbleVo>& cells)
{
    BubblesGameFieldRepository::Cells field;
    for (const BubbleVo& cell : cells)
    {
        GridItemStack items;
        for (GridItemType type : cell.Types)
            items.Add({GridItemIdFactory::Generate(), type});
        field[cell.GridCoordinate] = items;
    }
    return BubblesGameFieldRepository(std::move(field));
}

BubblesGameFieldRepository CreateGameField(const BubbleViewsRepository& views, bool onlyVisible,
                                           bool includePartiallyVisible)
{
    int ceiling = GetCellingRow(views);
    BubblesGameFieldRepository::Cells field;
    for (auto& cell : views.GlobalStorage())
    {
        // Rows count downwards: with the ceiling in row 2 the cells from row 3 on stay, without
        // one those from row 0 on.
        if (cell.Coordinate.y <= ceiling || (onlyVisible && !views.IsVisible(cell.Coordinate, includePartiallyVisible)))
            continue;
        GridItemStack items;
        for (auto* view : cell.Views)
            items.Add({view->Id(), view->Type()});
        field.Add(cell.Coordinate, items);
    }
    return BubblesGameFieldRepository(std::move(field), ceiling, views.Version());
}

int GetCellingRow(const BubbleViewsRepository& views)
{
    auto ceiling = views.GetByType(GridItemType::Ceiling);
    return ceiling.empty() ? -1 : views.GetCoordinate(ceiling.front()->Id()).y;
}

std::vector<GridItemType> GetAvailableColorTypes(const OrderedMap<GridItemType, int>& typeTotals)
{
    std::vector<GridItemType> types;
    for (auto& [type, total] : typeTotals)
        if (total > 0)
            types.push_back(type);
    return types;
}
}
