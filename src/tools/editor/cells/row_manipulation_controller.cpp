/*
 * Shifts the cells of the editor grid when rows or a column are inserted or deleted. StepAt turns
 * the input mode and the clicked cell into a first line, a number of lines and a shift;
 * FindNewPlace uses it to work out where one id goes. Execute runs the cells and the tutorial's
 * ids through the same mapping and tells about the changes at the end.
 */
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
    // With rows being edited and y 5 clicked, rows 5 and 6 are marked.
    auto step = StepAt(cell);
    int place = PlaceOf(other);
    return place >= step.start && place < step.start + step.length;
}

std::optional<std::string> RowManipulationController::FindNewPlace(const std::string& id, Vec2Int cell,
                                                                   bool isInserting) const
{
    auto step = StepAt(cell);
    auto from = BubbleGridUtils::GridCoordinate(id);
    if (PlaceOf(from) < step.start)
        return id;
    // In row mode at y 5, inserting takes y 5 to 7; deleting drops 5 and 6 and takes 7 to 5.
    int direction = isInserting ? 1 : -1;
    Vec2Int to{from.x + direction * step.move.x, from.y + direction * step.move.y};
    if ((!isInserting && IsMarked(cell, from)) || !_model.IsGridCoordinate(to))
        return {};
    return BubbleGridUtils::IdFromGridCoordinates(to);
}

void RowManipulationController::Execute(Vec2Int cell, PointerButton button)
{
    // This must come before the cells are taken out of the model, or a throw would lose them.
    StepAt(cell); // throws when neither is being edited
    if (button == PointerButton::Middle)
        return;
    bool isInserting = button == PointerButton::Left;
    std::vector<BubbleEditorVo> cells;
    std::vector<EditorGridBubbleModifiedSignal> changes;
    for (auto& one : std::exchange(_model.EditorBubbles, {}))
    {
        auto to = FindNewPlace(one.Coordinate, cell, isInserting);
        // An empty result also differs from the id, so a dropped cell is announced as emptied.
        if (to != one.Coordinate)
            changes.push_back({one.Coordinate, {}});
        if (!to)
            continue;
        if (to != one.Coordinate)
            for (auto& item : one.TypesIndices)
                changes.push_back({*to, item.Type});
        one.Coordinate = *to;
        cells.push_back(std::move(one));
    }
    _model.EditorBubbles = std::move(cells);
    // The lesson goes on pointing at the same bubbles.
    if (_model.Tutorial)
        for (auto& id : std::exchange(_model.Tutorial->Items, {}))
            if (auto to = FindNewPlace(id, cell, isInserting))
                _model.Tutorial->Items.push_back(*to);
    // Fired last, so a listener that reads the model finds the cells in their new places.
    for (auto& change : changes)
        _signalBus.Fire(change);
}
}
