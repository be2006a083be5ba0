/*
 * Turns a click on a cell into placing or erasing and then fires a signal about it. Placing goes
 * to CustomSetter; erasing looks at the shown layers and picks the one with the highest index.
 */
#include "tools/editor/cells/editor_grid_item_clicked_command.h"

#include "grid/grid_item_storage.h"
#include "tools/editor/model/editor_signals.h"

#include <algorithm>

namespace velmora
{
void EditorGridItemClickedCommand::Execute(const std::string& coordinate, PointerButton button)
{
    _model.LastSelectedCoordinate = coordinate;
    // A left click with nothing selected erases too.
    bool isPlacing = button == PointerButton::Left && _model.SelectedPanelGridItem;
    if (isPlacing)
        _setter.Set(coordinate);
    else
        EraseHighest(coordinate);
    _signalBus.Fire(
        EditorGridBubbleModifiedSignal{coordinate, isPlacing ? _model.SelectedPanelGridItem : std::nullopt});
}

void EditorGridItemClickedCommand::EraseHighest(const std::string& coordinate)
{
    auto* cell = _model.FindCell(coordinate);
    if (!cell)
        return;
    const EditorTypes* highest = nullptr;
    for (auto& item : cell->TypesIndices)
        if (_layers.IsShown(item.Index) && (!highest || item.Index > highest->Index))
            highest = &item;
    if (!highest)
        return;
    // No upper half stays without its lower one, hidden or not.
    std::erase_if(cell->TypesIndices,
                  [layer = highest->Index](auto& item)
                  {
                      // Erasing BlueBoxOpened also takes BlueBoxClosed, while erasing the closed
                      // box leaves the opened one. The layer is captured by value, as highest
                      // points into the vector being changed.
                      auto lowerHalf = CustomSetter::FindLowerHalf(item.Type);
                      return item.Index == layer || (lowerHalf && GridItemStorage::GetIndexByType(*lowerHalf) == layer);
                  });
    // A cell without items is dropped from the grid's list.
    if (cell->TypesIndices.empty())
        std::erase_if(_model.EditorBubbles, [&](auto& other) { return other.Coordinate == coordinate; });
}
}
