/*
 * Works out which layers a spreading item lays on a bubble.
 */
#include "actions/matchers/spread_grid_items_config.h"

#include <fmt/format.h>
#include <stdexcept>

namespace velmora
{
std::vector<GridItemType> SpreadGridItemsConfig::GetSpreadGridItemTypes(GridItemType spreadableGridItemType,
                                                                        GridItemType spreadOnTopOfGridItemType) const
{
    using enum GridItemType;
    bool isIce = GridItemTypes::IceBlockers.Contains(spreadableGridItemType);
    // Callers must rule these pairs out first; SpreadingBubblesMatcher filters its targets with
    // IsSpreadToAllowed.
    if ((isIce && spreadOnTopOfGridItemType == IceFull) ||
        (spreadableGridItemType == Poisoned && spreadOnTopOfGridItemType == Poisoned))
        throw std::invalid_argument(fmt::format("Spread gird item type is not supported, "
                                                "spreadableGridItemType=\"{}\" spreadOnTopOfGridItemType=\"{}\"",
                                                EnumName(spreadableGridItemType), EnumName(spreadOnTopOfGridItemType)));
    // The half layer is there already, so only the full one goes on.
    if (isIce && spreadOnTopOfGridItemType == IceHalf)
        return {IceFull};
    // For poison this is a single layer.
    return {SpreadingTypes.begin(), SpreadingTypes.end()};
}
}
