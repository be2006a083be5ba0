#pragma once

#include "actions/bubbles_actions_analyze_context.h"
#include "actions/destroyable_bubbles_config.h"
#include "foundation/collections/small_list.h"
#include "grid/grid_item_types.h"

namespace velmora
{
// How the cells will look to something that shoots at them: without what is destroyed, falls or moves away, with what
// moves there.
class TargetCells
{
public:
    // Worth shooting at, since they go off by themselves.
    static constexpr GridItemTypeSet SelfTriggeredHelpers =
        GridItemTypeSet{GridItemType::RowBlast, GridItemType::ThreeButterfly} | GridItemTypes::Cannons |
        GridItemTypes::Rockets | GridItemTypes::Potions | GridItemTypes::AddShots | GridItemTypes::CircleBlasts |
        GridItemTypes::ColorButterflies;
    using Types = SmallList<GridItemType, 6>;

    TargetCells(const BubblesActionsAnalyzeContext& context, const DestroyableBubblesConfig& destroyable);

    // From the bottom up, without the layers that shots pass through.
    Types GetGridItemTypes(Vec2Int cell) const;
    // The one that counts for its colour, Empty without any.
    static GridItemType GetTopGridItemType(const Types& types);
    // How many of the six neighbours match a type.
    int GetMatchesCount(Vec2Int cell, GridItemType type) const;

private:
    const BubblesGameFieldRepository& _field;
    GridItemIdSet _leaving;
    OrderedMap<Vec2Int, GridItemType> _arriving;
};
}
