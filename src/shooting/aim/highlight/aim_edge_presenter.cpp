/*
 * Follows the aim through events and marks the cells that its shot would change. A new position
 * goes through the current highlighter and on to the marks; an empty or improper one hides them.
 * Results are kept per end cell until the marks are hidden.
 */
#include "shooting/aim/highlight/aim_edge_presenter.h"

#include "grid/bubble_events.h"

namespace velmora
{
void AimEdgePresenter::InitializeLevel()
{
    MessageDispatcher::AddListener(BubbleEvents::AimingPositionChanged, this,
                                   &AimEdgePresenter::OnAimingPositionChanged);
    MessageDispatcher::AddListener(BubbleEvents::AimingFinished, this, &AimEdgePresenter::Hide);
}

void AimEdgePresenter::OnAimingPositionChanged(const Message& message)
{
    // The marks stay as they are while an animation runs; the event is dropped, not put off.
    if (_animations.HasActiveAnimations())
        return;
    auto snapPosition = message.HasData() ? message.Data<std::optional<Vec2>>() : std::nullopt;
    if (snapPosition && _aim.IsProperTarget())
        Show(_positions.GridFromWorldPosition(*snapPosition));
    else
        Hide();
}

void AimEdgePresenter::Show(Vec2Int cell)
{
    CellsToHighlight found;
    if (_uncached.IsIgnore(_highlighters.CurrentGridItemType()))
        found = FindHighlights(cell);
    else if (auto known = _cache.find(cell); known != _cache.end())
        found = known->second;
    else
        found = _cache[cell] = FindHighlights(cell);
    // Many touches end in the same cell, and equal cells need no new views.
    if (found.cells == _shown)
        return;
    _shown = found.cells;
    _marks.PlaceHighlights(found);
}

void AimEdgePresenter::Hide()
{
    _marks.HideHighlights();
    // The grid may differ at the next aim, so no result is carried over.
    _cache.clear();
    _shown.clear();
}

CellsToHighlight AimEdgePresenter::FindHighlights(Vec2Int cell)
{
    CellsToHighlight found{_highlighters.GetAimHighlighter().GetHighlightGridPositions(cell), {}};
    // worldPositions[i] must belong to cells[i], as PlaceHighlights reads both by one index.
    for (Vec2Int marked : found.cells)
        found.worldPositions.push_back(_positions.WorldFromGridPosition(marked));
    return found;
}
}
