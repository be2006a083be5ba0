#pragma once

#include "grid/bubble_editor_vo.h"
#include "grid/grid_item_type_set.h"

namespace velmora
{
// What there is to collect in these cells: creatures, fruits, hats. A level that asks for it has one kind.
std::vector<GridItemTypeSet> FindCollectibles(const std::vector<BubbleEditorVo>& cells);
}
