#include "tools/editor/cells/row_manipulation_controller.h"

#include "tools/editor/model/editor_signals.h"

namespace velmora
{
RowManipulationController::Step RowManipulationController::StepAt(Vec2Int cell) const
{
    switch (_input.CurrentMode)
    {
    case GridInputHandleMode::RowEdit:
        return {cell.y, 2, {0, 2}};
    case GridInputHandleMode::ColumnEdit:
        return {cell.x, 1, {1, 0}};
    default:
        throw std::out_of_range("Neither rows nor columns are being edited");
    }
}

int RowManipulationController::PlaceOf(Vec2Int cell) const
{
    return _input.CurrentMode == GridInputHandleMode::RowEdit ? cell.y : cell.x;
}

bool RowManipulationController::IsMarked(Vec2Int cell, Vec2Int other) const
{
    auto step = StepAt(cell);
    int place = PlaceOf(other);
    return place >= step.start && place < step.start + step.length;
}

void RowManipulationController::Execute(Vec2Int cell, PointerButton button)
{
    auto step = StepAt(cell);
    if (button == PointerButton::Middle)
        return;
    bool isInserting = button == PointerButton::Left;
    std::vector<BubbleEditorVo> cells;
    std::vector<EditorGridBubbleModifiedSignal> changes;
    for (auto& one : std::exchange(_model.EditorBubbles, {}))
    {
        auto from = BubbleGridUtils::GridCoordinate(one.Coordinate);
        if (PlaceOf(from) < step.start)
        {
            cells.push_back(std::move(one));
            continue;
        }
        changes.push_back({one.Coordinate, {}});
        int direction = isInserting ? 1 : -1;
        Vec2Int to{from.x + direction * step.move.x, from.y + direction * step.move.y};
        if ((!isInserting && IsMarked(cell, from)) || !_model.IsGridCoordinate(to))
            continue;
        one.Coordinate = BubbleGridUtils::IdFromGridCoordinates(to);
        for (auto& item : one.TypesIndices)
            changes.push_back({one.Coordinate, item.Type});
        cells.push_back(std::move(one));
    }
    _model.EditorBubbles = std::move(cells);
    for (auto& change : changes)
        _signalBus.Fire(change);
}
}
