#pragma once

#include "grid/grid_item_type.h"

// Every type belongs to one layer of a cell's stack; higher layers lie above lower ones.
namespace velmora::GridItemStorage
{
// The level tells butterflies, fruits and blasts from other bubbles; the level editor has all of them on one layer,
// since a cell can hold only one.
int GetIndexByType(GridItemType type);
int GetEditorIndexByType(GridItemType type);
}
