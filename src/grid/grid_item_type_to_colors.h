#pragma once

#include "grid/grid_item_types.h"

#include <vector>

namespace velmora
{
// Which colours an item shows, and what it is called in another colour: what paint, otters and the mixing of a
// level's colours ask.
namespace GridItemTypeToColors
{
using Colors = std::vector<GridItemColor>;

// One colour or two, in the order that counts; None alone for a type without colour.
const Colors& ColorsOf(GridItemType type);
bool HasColor(GridItemType type);

// The family that a coloured type belongs to.
ColoredBubbleType GetColoredBubbleType(GridItemType type);

// Only bubbles come in pink.
bool HasTypeByColor(ColoredBubbleType family, GridItemColor color);
GridItemType GetTypeByColor(GridItemColor color, ColoredBubbleType family = ColoredBubbleType::Color);
// A bubble shows two colours if there are two; the other families show the first.
GridItemType GetTypeByColors(ColoredBubbleType family, const Colors& colors);

// The same kind of item in other colours. It stays as it is where there is none in such a colour.
GridItemType Recolor(GridItemType type, const Colors& colors);
// For an item that has `fromColor`. The other colour of a two-coloured bubble becomes `fromColor`, so that the bubble
// still has two.
GridItemType Recolor(GridItemType type, GridItemColor fromColor, GridItemColor toColor);
}
}
