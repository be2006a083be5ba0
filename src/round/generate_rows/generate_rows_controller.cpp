/*
 * Counts down the misses a level still allows and lifts the ceiling one row when a new row is due.
 * ExecutionStarting has to be handled while the count is still below 1; SyncExecutionCompleted
 * then refills it. The other way round the ceiling could stay where it was.
 */
#include "round/generate_rows/generate_rows_controller.h"

namespace velmora
{
Task<> GenerateRowsController::InitializeAsync(CancellationToken token)
{
    _shotsLeft.Hide();
    // Set before the panel opens, which makes as many toggles as it finds here.
    _model.MissedMatchesCountLeft.SetValue(_config.GenerateRowAfterMissedMatchesCount);
    _executor.SyncExecutionCompleted.Add(this, &GenerateRowsController::OnSyncExecutionCompleted);
    _executor.ExecutionStarting.Add(this, &GenerateRowsController::OnExecutionStarting);
    co_await _panel.InstantiateAndOpenPanelAsync(nullptr, nullptr, std::move(token));
}

void GenerateRowsController::OnExecutionStarting(BubbleActionsExecutionContext& shot)
{
    if (_model.IsRowDue() && GenerateRowsModel::IsMiss(shot.Actions))
        MoveCeilingUp();
}

void GenerateRowsController::OnSyncExecutionCompleted(BubbleActionsExecutionContext& shot)
{
    if (!GenerateRowsModel::IsMiss(shot.Actions))
        return;
    int left = _model.MissedMatchesCountLeft.Value();
    // With 3 configured, misses leave 2, 1 and 0, and the fourth fills it to 3 again; a hit
    // changes nothing.
    _model.MissedMatchesCountLeft.SetValue(_model.IsRowDue() ? _config.GenerateRowAfterMissedMatchesCount : left - 1);
}

void GenerateRowsController::MoveCeilingUp()
{
    for (IBubbleView* view : _views.GetByType(GridItemType::Ceiling))
    {
        Vec2Int cell = _views.GetCoordinate(view->Id());
        cell.y--;
        _views.Remove(view->Id());
        _views.Add(*view, cell);
        view->Object().SetLocalPosition(_positions.LocalPositionFromGridCoordinates(cell));
    }
}
}
