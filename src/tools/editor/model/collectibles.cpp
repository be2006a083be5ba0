/*
 * Goes through the three kinds in a fixed order and adds each one once if some cell holds an item
 * of it on any layer; without such items the result is empty.
 */
#include "tools/editor/model/collectibles.h"

#include "grid/grid_item_types.h"

#include <algorithm>

namespace velmora
{
std::vector<GridItemTypeSet> FindCollectibles(const std::vector<BubbleEditorVo>& cells)
{
    std::vector<GridItemTypeSet> found;
    for (auto& kind : {GridItemTypes::Creatures, GridItemTypes::Fruits, GridItemTypes::Hats})
    {
        auto isOfKind = [&](GridItemType type) { return kind.Contains(type); };
        auto holdsOne = [&](auto& cell)
        { return std::ranges::any_of(cell.TypesIndices, isOfKind, &EditorTypes::Type); };
        if (std::ranges::any_of(cells, holdsOne))
            found.push_back(kind);
    }
    return found;
}
}
