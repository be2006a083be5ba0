/*
 * Puts the item selected in the panel into one cell of the editor grid. The type's index in
 * GridItemStorage is its layer, and placing overwrites what the cell has on that layer. Set sends
 * the selected type through Place and then, when there is one, its lower half.
 */
#include "tools/editor/cells/custom_setter.h"

#include "grid/grid_item_storage.h"
#include "tools/editor/model/editor_signals.h"

#include <algorithm>

namespace velmora
{
std::optional<GridItemType> CustomSetter::FindLowerHalf(GridItemType upper)
{
    using enum GridItemType;
    switch (upper)
    {
    case BlueBoxClosed:
        return BlueBoxOpened;
    case YellowBoxClosed:
        return YellowBoxOpened;
    case RedBoxClosed:
        return RedBoxOpened;
    case GreenBoxClosed:
        return GreenBoxOpened;
    case PurpleBoxClosed:
        return PurpleBoxOpened;
    case IceFull:
        return IceHalf;
    default:
        return {};
    }
}

void CustomSetter::Set(const std::string& coordinate)
{
    if (!_model.SelectedPanelGridItem)
        return;
    Place(coordinate, *_model.SelectedPanelGridItem);
    if (auto lowerHalf = FindLowerHalf(*_model.SelectedPanelGridItem))
    {
        Place(coordinate, *lowerHalf);
        // Only the added half is announced here; EditorGridItemClickedCommand fires the signal for
        // the selected item after Set returns.
        _signalBus.Fire(EditorGridBubbleModifiedSignal{coordinate, lowerHalf});
    }
}

void CustomSetter::Place(const std::string& coordinate, GridItemType type)
{
    int layer = GridItemStorage::GetIndexByType(type);
    // A hidden layer is turned on, so that the new item can be seen.
    _layers.SetShown(layer, true);
    auto* cell = _model.FindCell(coordinate);
    if (!cell)
    {
        _model.EditorBubbles.emplace_back(coordinate, std::vector{type});
        return;
    }
    auto same = std::ranges::find(cell->TypesIndices, layer, &EditorTypes::Index);
    if (same != cell->TypesIndices.end())
        same->Type = type;
    else
        cell->TypesIndices.push_back({layer, type});
}
}
