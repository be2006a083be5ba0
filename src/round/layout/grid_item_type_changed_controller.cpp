/*
 * Keeps the level's totals per item type in step with the grid. InitializeLevel counts what is
 * already there and then listens; from then on additions, removals and type changes each adjust
 * the totals.
 */
#include "round/layout/grid_item_type_changed_controller.h"

namespace velmora
{
void GridItemTypeChangedController::InitializeLevel()
{
    for (auto& cell : _views.GlobalStorage())
        for (IBubbleView* view : cell.Views)
            OnBubbleAdded(*view);
    // Subscribed after the loop, which has already counted the present bubbles through the same
    // handler.
    _views.BubbleAdded.Add(this, &GridItemTypeChangedController::OnBubbleAdded);
    _views.BubbleRemoved.Add(this, &GridItemTypeChangedController::OnBubbleRemoved);
}

void GridItemTypeChangedController::OnBubbleAdded(IBubbleView& view)
{
    view.GridItemTypeChanged.Add(this, &GridItemTypeChangedController::OnGridItemTypeChanged);
    _level.UpdateTypeTotals(view.Type(), 1);
}

void GridItemTypeChangedController::OnBubbleRemoved(IBubbleView& view)
{
    view.GridItemTypeChanged.Remove(this, &GridItemTypeChangedController::OnGridItemTypeChanged);
    // The type of now is the right one to take off, since earlier changes have already moved the
    // count to it.
    _level.UpdateTypeTotals(view.Type(), -1);
}

void GridItemTypeChangedController::OnGridItemTypeChanged(GridItemType previous, GridItemType current)
{
    _level.UpdateTypeTotals(previous, -1);
    _level.UpdateTypeTotals(current, 1);
}
}
