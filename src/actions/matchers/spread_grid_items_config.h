#pragma once

#include "grid/grid_item_types.h"

#include <vector>

namespace velmora
{
// How poison spreads, or ice in a level that has a frost potion against it.
struct SpreadGridItemsConfig
{
    explicit SpreadGridItemsConfig(bool hasFrostSpellBottle)
        : SpreadingTypes(hasFrostSpellBottle ? GridItemTypes::IceBlockers : GridItemTypeSet{GridItemType::Poisoned})
    {
    }

    GridItemTypeSet SpreadingTypes;
    GridItemTypeSet SpreadFromRestrictedTypes{GridItemType::GolemClosed};
    GridItemTypeSet SpreadToAllowedTypes = GridItemTypeSet{GridItemType::IceHalf} | GridItemTypes::Colors |
                                           GridItemTypes::MultiColors | GridItemTypes::Creatures |
                                           GridItemTypes::Fruits | GridItemTypes::ColorButterflies;
    // Who destroys one of these is spared for this shot.
    GridItemTypeSet SpreadInterruptingTypes{GridItemType::Poisoned, GridItemType::FrostPotion,
                                            GridItemType::SinkPotion};
    // When one of these changes, the poison on it goes.
    GridItemTypeSet ChangeTypeOriginNeedToDestroySpreadTypes{GridItemType::Clone};

    bool IsSpreadable(GridItemType type) const { return SpreadingTypes.Contains(type); }
    bool IsSpreadFromAllowed(GridItemType type) const { return !SpreadFromRestrictedTypes.Contains(type); }
    bool IsSpreadToAllowed(GridItemType type) const { return SpreadToAllowedTypes.Contains(type); }
    bool IsNeedToDestroyFromOriginChangeType(GridItemType type) const
    {
        return ChangeTypeOriginNeedToDestroySpreadTypes.Contains(type);
    }

    // The layers that come on top of an item, the lower one first. What is covered wholly can't take more.
    std::vector<GridItemType> GetSpreadGridItemTypes(GridItemType spreadableGridItemType,
                                                     GridItemType spreadOnTopOfGridItemType) const;
};
}
