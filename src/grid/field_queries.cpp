/*
 * Answers questions about a field by walking its cells and stacks, without changing it. Visibility
 * comes down to one comparison of rows, which the lists and the view of visible items share. The
 * other queries see a cell through the field's view, so an item that the view hides neither
 * blocks, fills nor links anything there. Stacks are listed from the bottom up, so whatever works
 * from the top counts backwards.
 */
#include "grid/field_queries.h"

#include "grid/grid_item_types.h"

#include <algorithm>
#include <cstdlib>

namespace velmora
{
bool IsVisible(const BubblesGameFieldRepository& field, Vec2Int coordinate, const IDynamicBubbleGameSettings& settings)
{
    // With MaxY 14 and 10 visible rows the limit is 4, so rows 5 to 14 are visible. Rows below
    // MaxY pass too.
    return coordinate.y > field.MaxY() - settings.VisibleAmountOfRows();
}

bool IsVisible(const BubblesGameFieldRepository& field, GridItemId id, const IDynamicBubbleGameSettings& settings)
{
    return IsVisible(field, field.GetCoordinate(id), settings);
}

GridItemList GetVisibleGridItems(const BubblesGameFieldRepository& field, const IDynamicBubbleGameSettings& settings)
{
    GridItemList visible;
    // Reads the stored stacks directly, which is why hidden items are included.
    for (auto& [coordinate, items] : field.GridItemsPerCoordinateStorage())
        if (IsVisible(field, coordinate, settings))
            for (auto& item : items)
                visible.Add(item);
    return visible;
}

std::vector<Vec2Int> GetVisibleCoordinates(const BubblesGameFieldRepository& field,
                                           const IDynamicBubbleGameSettings& settings)
{
    std::vector<Vec2Int> visible;
    // Emptied cells stay in the storage, so they are listed as well.
    for (auto& [coordinate, items] : field.GridItemsPerCoordinateStorage())
        if (IsVisible(field, coordinate, settings))
            visible.push_back(coordinate);
    return visible;
}

GridItemList GetTopVisibleGridItems(const BubblesGameFieldRepository& field, const IDynamicBubbleGameSettings& settings)
{
    GridItemList visible;
    for (auto coordinate : GetVisibleCoordinates(field, settings))
        if (auto top = field.TryGetTopGridItem(coordinate))
            visible.Add(*top);
    return visible;
}

BubblesGameFieldRepository WhereVisibleGridItems(const BubblesGameFieldRepository& field,
                                                 const IDynamicBubbleGameSettings& settings)
{
    // The lambda holds references to both arguments, so the settings too must outlive the view.
    // The limit follows the MaxY of `field`, not the view's own count.
    return field.AddQueryPredicate([&](const GridItem& item) { return IsVisible(field, item.Id, settings); });
}

std::vector<Vec2Int> GetOccupiedCoordinatesInRadius(const BubblesGameFieldRepository& field, Vec2Int center, int radius)
{
    auto cells = BubbleGridUtils::GridCoordinatesInRadius(center, radius);
    std::erase_if(cells, [&](Vec2Int cell) { return !field.TryGetTopGridItem(cell); });
    // By the numbers of the cells: rows further off come a little early, since odd rows are shifted.
    std::ranges::stable_sort(cells, {},
                             [&](Vec2Int cell)
                             {
                                 auto [x, y] = BubbleGridUtils::GetAbsDistance(cell, center);
                                 // Two columns and one row away counts 5, three columns in the
                                 // same row 9. Cells with equal sums keep the order in which they
                                 // were listed.
                                 return x * x + y * y;
                             });
    return cells;
}

GridItemIdList GetGridItemIdsToDestroy(const BubblesGameFieldRepository& field, Vec2Int coordinate,
                                       const ExplodeTransparentGridItemTypeConfig& config)
{
    return GetGridItemIdsToDestroy(field, std::vector{coordinate}, config);
}

GridItemIdList GetGridItemIdsToDestroy(const BubblesGameFieldRepository& field, const std::vector<Vec2Int>& coordinates,
                                       const ExplodeTransparentGridItemTypeConfig& config)
{
    GridItemIdList destroyed;
    for (auto coordinate : coordinates)
    {
        auto items = field.GetGridItems(coordinate);
        // From the top down: with Blue under Poisoned, and Poisoned in the config, both go; a Rock
        // under the Blue stays, since Blue ends the walk. A cell given twice lists its ids twice.
        for (int i = items.size(); i-- > 0;)
        {
            destroyed.push_back(items[i].Id);
            if (!config.Match(items[i].Type))
                break;
        }
    }
    return destroyed;
}

std::vector<Vec2Int> GetNeighborEmptyCells(const BubblesGameFieldRepository& field,
                                           const GridItemIdSet& gridItemIdsWillBeRemovedFromRepository,
                                           const OrderedMap<GridItemId, Vec2Int>& gridItemIdsWillBeAddedToRepository,
                                           GridItemId id, const IBubbleDynamicUtils& positions)
{
    // The new cell comes first, since an item that is about to be added may not be on the field
    // yet, and GetCoordinate would fail for it.
    auto* newCell = gridItemIdsWillBeAddedToRepository.Find(id);
    // No ceiling (-1) gives a margin of 0 rows, a ceiling in row 3 one of 4.
    Vec2Int margin{0, std::abs(field.CellingRow() + 1)};
    std::vector<Vec2Int> empty;
    for (auto cell : BubbleGridUtils::NeighborsGridCoordinates(newCell ? *newCell : field.GetCoordinate(id)))
    {
        auto isLeaving = [&](auto& item) { return gridItemIdsWillBeRemovedFromRepository.Contains(item.Id); };
        auto comesHere = [&](auto& moved) { return moved.second == cell; };
        // A cell that shows no items passes the test for leaving at once. The old cell of a moving
        // item becomes free only if its id is also among the removed.
        if (positions.IsGridCoordinate(cell, margin) && std::ranges::all_of(field.GetGridItems(cell), isLeaving) &&
            std::ranges::none_of(gridItemIdsWillBeAddedToRepository, comesHere))
            empty.push_back(cell);
    }
    return empty;
}

bool IsInteractable(const BubblesGameFieldRepository& field, GridItemId id)
{
    auto items = field.GetSameCoordinateGridItems(id);
    for (int i = items.size(); i-- > 0;)
    {
        if (items[i].Id == id)
            return true;
        if (!GridItemTypes::InteractionTransparentTypes.Contains(items[i].Type))
            return false;
    }
    // Reached when the view hides the item itself and everything shown in its cell lets a shot
    // through, or nothing is shown.
    return false;
}

std::vector<GridItemIdSet> GroupByNeighbors(const GridItemIdSet& gridItemIds, const BubblesGameFieldRepository& field)
{
    std::vector<GridItemIdSet> groups;
    GridItemIdSet grouped;
    for (GridItemId first : gridItemIds)
    {
        // An id that an earlier group has reached must not start a second one.
        if (!grouped.Add(first))
            continue;
        auto& group = groups.emplace_back(GridItemIdSet{first});
        // The group is also the queue: ids added at its end are visited later in the same loop,
        // hence the index and the size read anew each time. If 1 touches 3 and 3 touches 2, {1, 2,
        // 3} gives one group: 1, 3, 2.
        for (int i = 0; i < group.size(); i++)
            for (auto& neighbor : field.GetNeighborGridItems(group[i]))
                if (gridItemIds.Contains(neighbor.Id) && grouped.Add(neighbor.Id))
                    group.Add(neighbor.Id);
    }
    return groups;
}
}
