#pragma once

#include "engine/base/math.h"
#include "grid/bubble_grid_utils.h"
#include "grid/grid_item.h"
#include "grid/grid_item_type_set.h"

#include <functional>
#include <memory>
#include <optional>
#include <vector>

namespace velmora
{
// The grid as the rules think of it: which items are stacked in which cell, and nothing of the screen. A rule looks
// at it through a view that hides some items; view and field share the cells, so what one changes the other sees.
// Clone() makes a grid of its own, to try out what would happen. Cells, and the items in them, are listed in the
// order in which they came.
//
// An item that is asked for by id is found even if the view hides it; a cell tells only what the view shows.
class BubblesGameFieldRepository
{
public:
    // An emptied cell stays, empty.
    using Cells = OrderedMap<Vec2Int, GridItemStack>;
    using Predicate = std::function<bool(const GridItem&)>;

    // `cellingRow` is the row of the ceiling, -1 without one. `viewsVersion` tells how recent a picture of the
    // grid on screen this is.
    explicit BubblesGameFieldRepository(Cells cells = {}, int cellingRow = -1,
                                        std::optional<std::int64_t> viewsVersion = {});
    BubblesGameFieldRepository(BubblesGameFieldRepository&&) = default;
    BubblesGameFieldRepository& operator=(BubblesGameFieldRepository&&) = default;

    BubblesGameFieldRepository Clone() const;
    // Views: they also hide what this one hides.
    BubblesGameFieldRepository DecorateAsExcept(const GridItemTypeSet& hiddenTypes) const;
    BubblesGameFieldRepository AddQueryPredicate(Predicate isShown) const;

    const Cells& GridItemsPerCoordinateStorage() const { return _storage->cells; }
    std::optional<std::int64_t> BubbleViewRepositoryVersion() const { return _viewsVersion; }
    int CellingRow() const { return _cellingRow; }
    // The deepest row with an item, -1 before there was any. Each view keeps its own count.
    int MaxY() const { return _maxY; }

    // On top of the cell.
    void Add(Vec2Int coordinate, GridItemId id, GridItemType type);
    void Remove(GridItemId id);
    template <class Ids>
    void Remove(const Ids& ids)
    {
        for (GridItemId id : ids)
            Remove(id);
    }
    void ChangeGridItemType(GridItemId id, GridItemType type);

    // By id, hidden or not. Get, GetCoordinate, and the questions about an item's surroundings fail for an id that
    // isn't on the field; GetType answers Empty.
    GridItem Get(GridItemId id) const;
    Vec2Int GetCoordinate(GridItemId id) const;
    GridItemType GetType(GridItemId id) const;
    std::optional<GridItem> TryGetGridItem(GridItemId id) const;
    std::optional<Vec2Int> TryGetCoordinate(GridItemId id) const;

    // The top item that is shown.
    std::optional<GridItem> TryGetTopGridItem(Vec2Int coordinate) const;
    GridItem GetTopGridItem(Vec2Int coordinate) const;
    GridItemType GetTop(Vec2Int coordinate) const;

    // The shown items: of a cell from the bottom up, of several cells one cell after the other.
    GridItemList GetGridItems(Vec2Int coordinate) const;
    GridItemList GetSameCoordinateGridItems(GridItemId id) const;
    GridItemList GetSameYCoordinateGridItems(int gridY) const;
    GridItemList GetGridItems(const std::vector<Vec2Int>& coordinates) const;
    GridItemList GetGridItems() const;
    GridItemList GetGridItems(GridItemType type) const;
    GridItemList GetGridItems(const GridItemTypeSet& types) const;

    // The six cells around, in the order of NeighborsGridCoordinates.
    GridItemList GetNeighborGridItems(GridItemId id) const;
    GridItemList GetTopNeighborGridItems(Vec2Int coordinate) const;
    GridItemList GetTopNeighborGridItems(GridItemId id) const;
    // What stands around a group, without the group.
    GridItemList GetSurroundingGridItems(const GridItemIdSet& ids) const;

    // The occupied cells of a row, even where all their items are hidden.
    std::vector<Vec2Int> GetSameGridYCoordinates(int gridY) const;
    std::vector<Vec2Int> GetSameGridYCoordinatesInXRadius(Vec2Int coordinate, int radiusX) const;

private:
    // An item that left keeps its entry, with no cell, for when it comes back somewhere else.
    static constexpr int Nowhere = -1;
    struct Storage
    {
        Cells cells;
        OrderedMap<GridItemId, int> cellOfItem;
    };

    BubblesGameFieldRepository(const BubblesGameFieldRepository&) = default;

    bool IsShown(const GridItem& item) const;
    int FindCell(GridItemId id) const;
    int CellOf(GridItemId id, const char* operation) const;
    GridItem& ItemIn(int cell, GridItemId id) const;
    void AddShown(int cell, GridItemList& items) const;

    std::shared_ptr<Storage> _storage;
    GridItemTypeMask _hidden;
    std::vector<Predicate> _queryPredicates;
    int _maxY = -1;
    int _cellingRow = -1;
    std::optional<std::int64_t> _viewsVersion;
};

// The cells of the items, each once.
template <class Items>
OrderedSet<Vec2Int> GetCoordinates(const Items& items, const BubblesGameFieldRepository& field)
{
    OrderedSet<Vec2Int> coordinates;
    for (const GridItem& item : items)
        coordinates.Add(field.GetCoordinate(item.Id));
    return coordinates;
}
}
