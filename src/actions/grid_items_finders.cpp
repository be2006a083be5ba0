/*
 * Predicts what the field will look like after the actions found so far, and answers questions
 * about it. SelectStandingBubbles does the shared work: it gathers removals and relocations, finds
 * the first visible row and selects the items that will stand there. The finders turn this result
 * into items, colours, occupied cells or free cells. The field itself isn't changed.
 */
#include "actions/grid_items_finders.h"

#include "actions/context_queries.h"
#include "grid/field_queries.h"

#include <algorithm>

namespace velmora
{
namespace
{
template <class T>
std::vector<T> ListOf(const OrderedSet<T>& set)
{
    return {set.begin(), set.end()};
}
}

ABubblesFinder::FieldToCome ABubblesFinder::SelectStandingBubbles(const BubblesActionsAnalyzeContext& context,
                                                                  const BubblesGameFieldRepository& field) const
{
    FieldToCome future{GetGridItemIdsWillBeRemovedFromRepository(context, _destroyable, true),
                       GetRelocateGridItemsMapping(GetRelocatingActions(context))};
    auto staying = field.GetGridItems();
    // Rows count upwards from the ceiling, so the lowest bubble has the greatest y. Starting
    // lastRow here gives an empty field a valid row as well.
    int firstRow = field.CellingRow() + 1;
    int lastRow = firstRow;
    for (auto& item : staying)
        if (!future.Removed.Contains(item.Id))
            lastRow = std::max(lastRow, field.GetCoordinate(item.Id).y);
    // Relocated items count with their target cell, which may reach further down than anything
    // that stays.
    for (auto& [id, cell] : future.Relocations)
        lastRow = std::max(lastRow, cell.y);

    int rows = _settings.VisibleAmountOfRows();
    // The view ends at the last occupied row. With 10 visible rows, firstRow 0 and lastRow 14 it
    // begins at max(0, 14 - 9) = 5; with lastRow 6 it begins at 0.
    future.FirstVisibleRow = std::max(firstRow, lastRow - (rows - 1));
    auto isVisible = [&](Vec2Int cell) { return cell.y >= future.FirstVisibleRow; };
    for (auto& item : staying)
        if (!future.Removed.Contains(item.Id) && isVisible(field.GetCoordinate(item.Id)))
            future.Standing.Add(item.Id);
    for (auto& [id, cell] : future.Relocations)
        if (isVisible(cell))
            future.Standing.Add(id);
    return future;
}

std::vector<GridItemId> GridItemsCanBeInteractedFinder::SelectAll(const BubblesActionsAnalyzeContext& context,
                                                                  const BubblesGameFieldRepository& field)
{
    return ListOf(SelectStandingBubbles(context, field).Standing);
}

std::vector<GridItemType> ColorsCanBeInteractedFinder::SelectAll(const BubblesActionsAnalyzeContext& context,
                                                                 const BubblesGameFieldRepository& field)
{
    std::vector<GridItemType> types;
    for (GridItemId id : SelectStandingBubbles(context, field).Standing)
        types.push_back(field.GetType(id));
    auto colors = GridItemTypes::GetMatchColor(types);
    // Whatever isn't a member of GridItemTypes::Colors is dropped from the result.
    std::erase_if(colors, [](GridItemType type) { return !GridItemTypes::Colors.Contains(type); });
    return colors;
}

std::vector<Vec2Int> CellsCanBeVisibleFinder::SelectAll(const BubblesActionsAnalyzeContext& context,
                                                        const BubblesGameFieldRepository& field)
{
    auto future = SelectStandingBubbles(context, field);
    OrderedSet<Vec2Int> cells;
    for (GridItemId id : future.Standing)
    {
        // The field still has the old cell of an item that is going to move, so its target comes
        // first.
        auto* newCell = future.Relocations.Find(id);
        cells.Add(newCell ? *newCell : field.GetCoordinate(id));
    }
    return ListOf(cells);
}

std::vector<Vec2Int> CellsCanBeSnappedFinder::SelectAll(const BubblesActionsAnalyzeContext& context,
                                                        const BubblesGameFieldRepository& field)
{
    auto future = SelectStandingBubbles(context, field);
    OrderedSet<Vec2Int> cells;
    for (GridItemId id : future.Standing)
        for (auto cell : GetNeighborEmptyCells(field, future.Removed, future.Relocations, id, _positions))
            if (cell.y >= future.FirstVisibleRow)
                cells.Add(cell);
    // If no free cell was found, as on an empty field, the whole row under the ceiling is offered:
    // a width of 11 gives x from 0 to 10.
    if (int firstRow = field.CellingRow() + 1; cells.empty())
        for (int x = 0; x < _level.GetRowWidth(firstRow); x++)
            cells.Add({x, firstRow});
    return ListOf(cells);
}
}
