#pragma once

#include "grid/grid_item_type.h"

namespace velmora
{
namespace PaintColorsUtil
{
// The paint goes round through its colours: blue, yellow, red, green, purple. There is no pink paint. Empty begins
// with blue.
GridItemType GetNextGridItemTypeColor(GridItemType color);

// What an item becomes when it is painted: the same kind of thing in that colour. What has no colour stays as it is,
// but clones and the paint itself become plain bubbles.
GridItemType GetSameTypeDifferentColor(GridItemType originalType, GridItemType requestedColor);
}
}
