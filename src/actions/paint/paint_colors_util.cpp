/*
 * Holds the fixed order of the paint's colours and the rule for repainting items.
 */
#include "actions/paint/paint_colors_util.h"

#include "grid/grid_item_type_to_colors.h"

#include <fmt/format.h>
#include <stdexcept>

namespace velmora::PaintColorsUtil
{
GridItemType GetNextGridItemTypeColor(GridItemType color)
{
    using enum GridItemType;
    switch (color)
    {
    // Only a way in: no colour leads back to Empty.
    case Empty:
        return Blue;
    case Blue:
        return Yellow;
    case Yellow:
        return Red;
    case Red:
        return Green;
    case Green:
        return Purple;
    case Purple:
        return Blue;
    // Pink ends up here, as does whatever else has no place in the round.
    default:
        throw std::invalid_argument(fmt::format("PaintMatcher can't get next target color for {}", EnumName(color)));
    }
}

GridItemType GetSameTypeDifferentColor(GridItemType originalType, GridItemType requestedColor)
{
    // Comes before the colour test, so that both take the requested colour whatever HasColor says
    // of them.
    if (originalType == GridItemType::Clone || originalType == GridItemType::Paint)
        return requestedColor;
    if (!GridItemTypeToColors::HasColor(originalType))
        return originalType;
    return GridItemTypeToColors::Recolor(originalType, GridItemTypeToColors::ColorsOf(requestedColor));
}
}
