/*
 * Stores the stacks of items by cell, with an index from each item's id to the position of its
 * cell, and answers queries on both. The two must change together, as Add and Remove do. Views
 * made by DecorateAsExcept and AddQueryPredicate share this storage and differ in what they show,
 * while Clone gets its own. Queries that list items or look for the top one pass through IsShown;
 * lookups by id don't, so they find hidden items too.
 */
#include "grid/bubbles_game_field_repository.h"

#include "grid/grid_item_types.h"

#include <algorithm>
#include <cstdlib>
#include <fmt/format.h>
#include <stdexcept>

namespace velmora
{
BubblesGameFieldRepository::BubblesGameFieldRepository(Cells cells, int cellingRow,
                                                       std::optional<std::int64_t> viewsVersion)
    : _storage(std::make_shared<Storage>())
    , _cellingRow(cellingRow)
    , _viewsVersion(viewsVersion)
{
    // The index holds positions in cells, not pointers, so it stays right when the cells are moved
    // into the storage or copied by Clone.
    for (int cell = 0; cell < cells.size(); cell++)
    {
        auto& [coordinate, items] = cells.At(cell);
        _maxY = std::max(_maxY, coordinate.y);
        for (auto& item : items)
            _storage->cellOfItem.Add(item.Id, cell);
    }
    _storage->cells = std::move(cells);
}

BubblesGameFieldRepository BubblesGameFieldRepository::Clone() const
{
    BubblesGameFieldRepository clone(*this);
    // The copy above still shares the storage; from here on, changes to the clone leave the
    // original alone. Hidden types and predicates carry over.
    clone._storage = std::make_shared<Storage>(*_storage);
    clone._viewsVersion.reset();
    return clone;
}

BubblesGameFieldRepository BubblesGameFieldRepository::DecorateAsExcept(const GridItemTypeSet& hiddenTypes) const
{
    BubblesGameFieldRepository view(*this);
    // Adds to the types already hidden, so views can be stacked. The storage stays shared: an item
    // added through the view is also found through the original.
    view._hidden |= hiddenTypes.Mask();
    view._viewsVersion.reset();
    return view;
}

BubblesGameFieldRepository BubblesGameFieldRepository::AddQueryPredicate(Predicate isShown) const
{
    BubblesGameFieldRepository view(*this);
    // An item has to pass the earlier predicates as well as this one.
    view._queryPredicates.push_back(std::move(isShown));
    view._viewsVersion.reset();
    return view;
}

void BubblesGameFieldRepository::Add(Vec2Int coordinate, GridItemId id, GridItemType type)
{
    // An id that was removed still has its entry, set to Nowhere, and may be added again. The
    // check comes before the cells are touched, so a duplicate leaves them as they were.
    int& cell = _storage->cellOfItem.FindOrAdd(id, Nowhere);
    if (cell != Nowhere)
        throw std::invalid_argument(fmt::format("Add to the grid: item {} is already there", id.Payload));
    // The new item goes on top of its stack. The cell may only come into being here, so its
    // position is asked for afterwards.
    _storage->cells[coordinate].Add({id, type});
    cell = _storage->cells.IndexOf(coordinate);
    _maxY = std::max(_maxY, coordinate.y);
}

void BubblesGameFieldRepository::Remove(GridItemId id)
{
    int cell = CellOf(id, "Remove");
    auto& items = _storage->cells.ValueAt(cell);
    // The item's position in its stack is its distance from the first one.
    items.RemoveAt(static_cast<int>(&ItemIn(cell, id) - items.begin()));
    *_storage->cellOfItem.Find(id) = Nowhere;

    // Only an item from the lowest row can change _maxY. If the last one of row 7 goes and the
    // next lie in row 5, the scan below gives 5; an empty grid gives 0.
    if (_storage->cells.At(cell).first.y != _maxY)
        return;
    _maxY = 0;
    for (auto& [coordinate, stack] : _storage->cells)
        if (!stack.empty())
            _maxY = std::max(_maxY, coordinate.y);
}

// The item keeps its id, cell and layer. As hiding goes by the current type, the change can make
// it appear in a view or vanish from it.
void BubblesGameFieldRepository::ChangeGridItemType(GridItemId id, GridItemType type)
{
    ItemIn(CellOf(id, "ChangeGridItemType"), id).Type = type;
}

GridItem BubblesGameFieldRepository::Get(GridItemId id) const
{
    return ItemIn(CellOf(id, "Get"), id);
}

Vec2Int BubblesGameFieldRepository::GetCoordinate(GridItemId id) const
{
    return _storage->cells.At(CellOf(id, "GetCoordinate")).first;
}

// Empty also stands for an item that is not on the grid, where Get would throw.
GridItemType BubblesGameFieldRepository::GetType(GridItemId id) const
{
    auto item = TryGetGridItem(id);
    return item ? item->Type : GridItemType::Empty;
}

std::optional<GridItem> BubblesGameFieldRepository::TryGetGridItem(GridItemId id) const
{
    int cell = FindCell(id);
    return cell == Nowhere ? std::nullopt : std::optional(ItemIn(cell, id));
}

std::optional<Vec2Int> BubblesGameFieldRepository::TryGetCoordinate(GridItemId id) const
{
    int cell = FindCell(id);
    return cell == Nowhere ? std::nullopt : std::optional(_storage->cells.At(cell).first);
}

std::optional<GridItem> BubblesGameFieldRepository::TryGetTopGridItem(Vec2Int coordinate) const
{
    auto* items = _storage->cells.Find(coordinate);
    // From the top down, past what is hidden: if the upper of two items is hidden, the lower one
    // is the top.
    if (items)
        for (int i = items->size(); i-- > 0;)
            if (IsShown((*items)[i]))
                return (*items)[i];
    return {};
}

GridItem BubblesGameFieldRepository::GetTopGridItem(Vec2Int coordinate) const
{
    auto top = TryGetTopGridItem(coordinate);
    if (!top)
        throw std::out_of_range(
            fmt::format("GetTopGridItem: the grid shows nothing at {}_{}", coordinate.x, coordinate.y));
    return *top;
}

GridItemType BubblesGameFieldRepository::GetTop(Vec2Int coordinate) const
{
    auto top = TryGetTopGridItem(coordinate);
    return top ? top->Type : GridItemType::Empty;
}

GridItemList BubblesGameFieldRepository::GetGridItems(Vec2Int coordinate) const
{
    GridItemList items;
    // A cell the grid doesn't have gives an empty list here, whereas the overload for several
    // coordinates throws.
    AddShown(_storage->cells.IndexOf(coordinate), items);
    return items;
}

// The item itself is in the list too, unless it is hidden. An id that is not on the grid throws.
GridItemList BubblesGameFieldRepository::GetSameCoordinateGridItems(GridItemId id) const
{
    GridItemList items;
    AddShown(CellOf(id, "GetSameCoordinateGridItems"), items);
    return items;
}

GridItemList BubblesGameFieldRepository::GetSameYCoordinateGridItems(int gridY) const
{
    GridItemList items;
    for (int cell = 0; cell < _storage->cells.size(); cell++)
        if (_storage->cells.At(cell).first.y == gridY)
            AddShown(cell, items);
    return items;
}

GridItemList BubblesGameFieldRepository::GetGridItems(const std::vector<Vec2Int>& coordinates) const
{
    GridItemList items;
    for (auto coordinate : coordinates)
    {
        int cell = _storage->cells.IndexOf(coordinate);
        if (cell < 0)
            throw std::out_of_range(
                fmt::format("GetGridItems: the grid has no cell {}_{}", coordinate.x, coordinate.y));
        // A coordinate given twice brings its items twice.
        AddShown(cell, items);
    }
    return items;
}

GridItemList BubblesGameFieldRepository::GetGridItems() const
{
    return GetGridItems(GridItemTypes::All);
}

GridItemList BubblesGameFieldRepository::GetGridItems(GridItemType type) const
{
    return GetGridItems(GridItemTypeSet{type});
}

GridItemList BubblesGameFieldRepository::GetGridItems(const GridItemTypeSet& types) const
{
    GridItemList items;
    for (auto& [coordinate, stack] : _storage->cells)
        for (auto& item : stack)
            if (types.Contains(item.Type) && IsShown(item))
                items.Add(item);
    return items;
}

GridItemList BubblesGameFieldRepository::GetNeighborGridItems(GridItemId id) const
{
    GridItemList items;
    // Whole stacks, not just their tops, in the order of NeighborsGridCoordinates. Neighbours
    // without a cell are skipped by AddShown.
    for (auto neighbor : BubbleGridUtils::NeighborsGridCoordinates(GetCoordinate(id)))
        AddShown(_storage->cells.IndexOf(neighbor), items);
    return items;
}

GridItemList BubblesGameFieldRepository::GetTopNeighborGridItems(Vec2Int coordinate) const
{
    GridItemList items;
    // At most six items, one from each neighbour that shows something.
    for (auto neighbor : BubbleGridUtils::NeighborsGridCoordinates(coordinate))
        if (auto top = TryGetTopGridItem(neighbor))
            items.Add(*top);
    return items;
}

GridItemList BubblesGameFieldRepository::GetTopNeighborGridItems(GridItemId id) const
{
    return GetTopNeighborGridItems(GetCoordinate(id));
}

GridItemList BubblesGameFieldRepository::GetSurroundingGridItems(const GridItemIdSet& ids) const
{
    GridItemList items;
    // Starting with the ids themselves keeps the group out of its own surroundings, and adding
    // each find keeps it from coming twice: if items 1 and 2 both touch 3, it is listed once. The
    // loop walks ids, not this growing set.
    GridItemIdSet known = ids;
    for (GridItemId id : ids)
        for (auto& neighbor : GetNeighborGridItems(id))
            if (known.Add(neighbor.Id))
                items.Add(neighbor);
    return items;
}

std::vector<Vec2Int> BubblesGameFieldRepository::GetSameGridYCoordinates(int gridY) const
{
    std::vector<Vec2Int> coordinates;
    if (gridY > _maxY)
        return coordinates;
    for (auto& [coordinate, items] : _storage->cells)
        if (coordinate.y == gridY && !items.empty())
            coordinates.push_back(coordinate);
    return coordinates;
}

std::vector<Vec2Int> BubblesGameFieldRepository::GetSameGridYCoordinatesInXRadius(Vec2Int coordinate, int radiusX) const
{
    auto coordinates = GetSameGridYCoordinates(coordinate.y);
    // The radius is inclusive, and the coordinate itself stays if it holds items: x 5 with radius
    // 2 keeps 3 to 7.
    std::erase_if(coordinates, [&](Vec2Int other) { return std::abs(other.x - coordinate.x) > radiusX; });
    return coordinates;
}

bool BubblesGameFieldRepository::IsShown(const GridItem& item) const
{
    // The type is tested first, so predicates are never asked about an item of a hidden type.
    return !_hidden.Contains(item.Type) &&
           std::ranges::all_of(_queryPredicates, [&](auto& isShown) { return isShown(item); });
}

int BubblesGameFieldRepository::FindCell(GridItemId id) const
{
    auto* cell = _storage->cellOfItem.Find(id);
    // Nowhere covers both an id never added and one that was removed.
    return cell ? *cell : Nowhere;
}

// For callers that need the item to be there; operation puts their name into the error.
int BubblesGameFieldRepository::CellOf(GridItemId id, const char* operation) const
{
    int cell = FindCell(id);
    if (cell == Nowhere)
        throw std::out_of_range(fmt::format("{}: item {} is not on the grid", operation, id.Payload));
    return cell;
}

// The id must be in this cell, as the result of the search is not checked: take the cell from
// FindCell or CellOf. The reference leads into the shared storage, so writing to it changes the
// item for the views too.
GridItem& BubblesGameFieldRepository::ItemIn(int cell, GridItemId id) const
{
    return *std::ranges::find(_storage->cells.ValueAt(cell), id, &GridItem::Id);
}

// Appends to what the list already holds, the bottom layer first.
void BubblesGameFieldRepository::AddShown(int cell, GridItemList& items) const
{
    if (cell == Nowhere)
        return;
    for (auto& item : _storage->cells.At(cell).second)
        if (IsShown(item))
            items.Add(item);
}
}
