/*
 * Pairs each type of a cell with its layer index, and sorts by that index when the cell is turned
 * back into a BubbleVo.
 */
#include "grid/bubble_editor_vo.h"

#include "grid/grid_item_storage.h"

#include <algorithm>

namespace velmora
{
BubbleEditorVo::BubbleEditorVo(std::string coordinate, const std::vector<GridItemType>& types)
    : Coordinate(std::move(coordinate))
{
    for (auto type : types)
        TypesIndices.push_back({GridItemStorage::GetIndexByType(type), type});
}

BubbleVo BubbleEditorVo::ToBubbleVo()
{
    // Stable, so types of the same layer stay as placed: indices 2, 0, 2 become 0, then the two 2s
    // in their old order.
    std::ranges::stable_sort(TypesIndices, {}, &EditorTypes::Index);
    std::vector<GridItemType> types;
    for (auto& layer : TypesIndices)
        types.push_back(layer.Type);
    return {Coordinate, std::move(types)};
}
}
