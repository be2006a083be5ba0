#pragma once

#include "engine/base/math.h"
#include "engine/container/lifecycle.h"
#include "grid/dynamic_bubble_game_settings.h"
#include "grid/views/i_bubble_view.h"

#include <cstdint>
#include <optional>
#include <unordered_map>
#include <vector>

namespace velmora
{
// Which bubble hangs where on the screen's grid. Whoever hangs one up adds it here; one that pops, falls or is
// destroyed leaves. The rules think about a copy of what hangs here.
//
// Where the order counts it is that of the cells: a new one takes the place of the cell that was emptied last. Lists
// are the caller's own, so the grid may change while he goes through them; what shares a cell comes bottom first.
class BubbleViewsRepository
{
public:
    using Views = std::vector<IBubbleView*>;
    struct Cell
    {
        Vec2Int Coordinate;
        BubbleViewsRepository::Views Views;
    };

    explicit BubbleViewsRepository(const IDynamicBubbleGameSettings& settings)
        : _settings(settings)
    {
    }

    Event<IBubbleView&> BubbleAdded;
    Event<IBubbleView&> BubbleRemoved;
    Event<Vec2Int> CoordinateRemoved; // nothing hangs in the cell any more

    // Rises with all that comes and goes.
    std::int64_t Version() const { return _version; }

    // On top of the cell, or at a place in its stack, 0 being the bottom.
    void Add(IBubbleView& view, Vec2Int coordinate);
    void Insert(IBubbleView& view, Vec2Int coordinate, int index);
    // False when no such item hangs here.
    bool Remove(GridItemId id);

    // Null or nothing when no such item hangs here; GetCoordinate and GetNeighborGridItems fail then.
    IBubbleView* Get(GridItemId id) const;
    std::optional<Vec2Int> TryGetCoordinate(GridItemId id) const;
    Vec2Int GetCoordinate(GridItemId id) const;
    Views GetNeighborGridItems(GridItemId id) const;

    IBubbleView* GetTop(Vec2Int coordinate) const;
    Views Get(Vec2Int coordinate) const;

    std::vector<Cell> GlobalStorage() const;
    Views GetByType(GridItemType type) const;
    Views GetVisibleGridItems() const;

    // The highest row with more than the ceiling, and the deepest row.
    int GetMinGridY() const { return _minY; }
    int GetMaxGridY() const { return _maxY; }
    bool IsVisible(Vec2Int coordinate, bool includePartiallyVisible) const;

private:
    struct Place
    {
        IBubbleView* view;
        Vec2Int coordinate;
    };
    Views& OpenCell(Vec2Int coordinate);
    void OnDestroying(IBubbleView& view) { Remove(view.Id()); }

    const IDynamicBubbleGameSettings& _settings;
    std::vector<Cell> _cells; // one without views is free
    std::vector<int> _freeCells;
    std::unordered_map<Vec2Int, int> _cellAt;
    std::unordered_map<GridItemId, Place> _places;
    std::int64_t _version = 0;
    int _minY = 0;
    int _maxY = 0;
};
}
