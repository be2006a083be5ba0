/*
 * Keeps two ways into the same grid: from an item's id to its view and cell, and from a coordinate
 * to the stack of views there. Insert and Remove are the places that change both, along with the
 * row limits and the version, and they tell listeners as they go. Cells live in a vector whose
 * emptied slots are reused, so the indices held elsewhere stay valid. Views are not owned; their
 * Destroying event takes them out.
 */
#include "grid/views/bubble_views_repository.h"

#include "engine/events/message_dispatcher.h"
#include "grid/bubble_events.h"
#include "grid/bubble_grid_utils.h"

#include <fmt/format.h>

#include <algorithm>
#include <stdexcept>

namespace velmora
{
namespace
{
using Cells = std::vector<BubbleViewsRepository::Cell>;

bool IsCeiling(const IBubbleView* view)
{
    return view->Type() == GridItemType::Ceiling;
}

// The smallest row with something other than ceiling. Free slots are passed over too, since all_of
// is true for an empty list. With nothing left the answer is 0.
int FindMinY(const Cells& cells)
{
    std::optional<int> minY;
    for (auto& cell : cells)
        if (!std::ranges::all_of(cell.Views, IsCeiling))
            minY = std::min(minY.value_or(cell.Coordinate.y), cell.Coordinate.y);
    return minY.value_or(0);
}

// Unlike FindMinY this counts the ceiling, so a grid with nothing but its ceiling in row -1 gives
// -1.
int FindMaxY(const Cells& cells)
{
    std::optional<int> maxY;
    for (auto& cell : cells)
        if (!cell.Views.empty())
            maxY = std::max(maxY.value_or(cell.Coordinate.y), cell.Coordinate.y);
    return maxY.value_or(0);
}
}

// ---- Coming and going

void BubbleViewsRepository::Add(IBubbleView& view, Vec2Int coordinate)
{
    Insert(view, coordinate, static_cast<int>(Get(coordinate).size()));
}

void BubbleViewsRepository::Insert(IBubbleView& view, Vec2Int coordinate, int index)
{
    // Both checks come before any change, so a call that throws leaves the grid as it was.
    if (_places.contains(view.Id()))
        throw std::invalid_argument("Item " + ToString(view.Id()) + " hangs on the grid already");
    if (index < 0 || index > static_cast<int>(Get(coordinate).size()))
        throw std::out_of_range(fmt::format("Item {} can't hang at place {} of cell {}", ToString(view.Id()), index,
                                            BubbleGridUtils::IdFromGridCoordinates(coordinate)));

    // The ceiling doesn't count for the top row, or hanging it in row -1 would pull the limit up
    // there.
    if (!IsCeiling(&view))
        _minY = std::min(_minY, coordinate.y);
    _maxY = std::max(_maxY, coordinate.y);
    auto& views = OpenCell(coordinate);
    views.insert(views.begin() + index, &view);
    _places[view.Id()] = {&view, coordinate};
    // The maps hold plain pointers. This takes a view out when it is destroyed without having been
    // removed first.
    view.Destroying.Add(this, &BubbleViewsRepository::OnDestroying);
    Tell("A bubble hangs on the grid", BubbleAdded, view);
    _version++;
}

bool BubbleViewsRepository::Remove(GridItemId id)
{
    auto at = _places.find(id);
    if (at == _places.end())
        return false;
    // Copied out, because the erase below ends the life of the entry.
    auto [view, coordinate] = at->second;
    _places.erase(at);
    view->Destroying.Remove(this, &BubbleViewsRepository::OnDestroying);

    auto& views = OpenCell(coordinate);
    std::erase(views, view);
    if (views.empty())
    {
        // The slot number is read from the map before its entry goes. The slot itself stays in the
        // vector with no views, ready for OpenCell.
        _freeCells.push_back(_cellAt.at(coordinate));
        _cellAt.erase(coordinate);
        Tell("A cell is empty", CoordinateRemoved, coordinate);
        // Only a cell at the limit can move it, so the search through all cells is left out for
        // the rest.
        if (coordinate.y <= _minY && !IsCeiling(view))
            _minY = FindMinY(_cells);
        if (coordinate.y >= _maxY)
            _maxY = FindMaxY(_cells);
    }
    Tell("A bubble leaves the grid", BubbleRemoved, *view);
    // Raised before the message goes out, so whoever gets it sees the new version.
    _version++;
    Tell("A bubble leaves the grid",
         [id] { MessageDispatcher::SendMessageData(BubbleEvents::BubbleViewRemovedFromGrid, id); });
    return true;
}

// Finds the cell's stack or opens one. The reference holds until another cell is added, as the
// vector may then move its contents.
BubbleViewsRepository::Views& BubbleViewsRepository::OpenCell(Vec2Int coordinate)
{
    // The end of the vector is only a first guess for a new cell. With five slots and slot 2
    // emptied last, the entry starts as 5 and is then set to 2.
    auto [at, isNew] = _cellAt.try_emplace(coordinate, static_cast<int>(_cells.size()));
    if (isNew && !_freeCells.empty())
    {
        at->second = _freeCells.back();
        _freeCells.pop_back();
        _cells[at->second].Coordinate = coordinate;
    }
    else if (isNew)
        _cells.push_back({coordinate, {}});
    return _cells[at->second].Views;
}

// ---- By item

IBubbleView* BubbleViewsRepository::Get(GridItemId id) const
{
    auto at = _places.find(id);
    return at == _places.end() ? nullptr : at->second.view;
}

std::optional<Vec2Int> BubbleViewsRepository::TryGetCoordinate(GridItemId id) const
{
    auto at = _places.find(id);
    return at == _places.end() ? std::nullopt : std::optional(at->second.coordinate);
}

Vec2Int BubbleViewsRepository::GetCoordinate(GridItemId id) const
{
    if (auto coordinate = TryGetCoordinate(id))
        return *coordinate;
    throw std::out_of_range("Item " + ToString(id) + " doesn't hang on the grid");
}

BubbleViewsRepository::Views BubbleViewsRepository::GetNeighborGridItems(GridItemId id) const
{
    Views neighbors;
    // GetCoordinate throws for an unknown id. Neighbouring cells with nothing in them add nothing
    // to the list.
    for (auto cell : BubbleGridUtils::NeighborsGridCoordinates(GetCoordinate(id)))
        std::ranges::copy(Get(cell), std::back_inserter(neighbors));
    return neighbors;
}

// ---- By cell

IBubbleView* BubbleViewsRepository::GetTop(Vec2Int coordinate) const
{
    auto at = _cellAt.find(coordinate);
    // A coordinate is in the map only while something hangs there, so the stack found has a last
    // element.
    return at == _cellAt.end() ? nullptr : _cells[at->second].Views.back();
}

BubbleViewsRepository::Views BubbleViewsRepository::Get(Vec2Int coordinate) const
{
    auto at = _cellAt.find(coordinate);
    return at == _cellAt.end() ? Views{} : _cells[at->second].Views;
}

std::vector<BubbleViewsRepository::Cell> BubbleViewsRepository::GlobalStorage() const
{
    Cells cells;
    // Leaves out the free slots, which still carry the coordinate they had last.
    std::ranges::copy_if(_cells, std::back_inserter(cells), [](auto& cell) { return !cell.Views.empty(); });
    return cells;
}

BubbleViewsRepository::Views BubbleViewsRepository::GetByType(GridItemType type) const
{
    Views views;
    for (auto& cell : _cells)
        std::ranges::copy_if(cell.Views, std::back_inserter(views), [&](auto* view) { return view->Type() == type; });
    return views;
}

BubbleViewsRepository::Views BubbleViewsRepository::GetVisibleGridItems() const
{
    Views views;
    for (auto& cell : _cells)
        if (IsVisible(cell.Coordinate, false))
            std::ranges::copy(cell.Views, std::back_inserter(views));
    return views;
}

bool BubbleViewsRepository::IsVisible(Vec2Int coordinate, bool includePartiallyVisible) const
{
    // Counted up from the deepest row: with _maxY 20 and 10 visible rows, 11 to 20 are fully
    // visible, and row 10 joins them when partly visible ones count.
    int first = _maxY - _settings.VisibleAmountOfRows() + (includePartiallyVisible ? 0 : 1);
    // A short grid ends at _minY, so with _minY 0 the ceiling in row -1 is not visible.
    return coordinate.y >= std::max(first, _minY) && coordinate.y <= _maxY;
}
}
