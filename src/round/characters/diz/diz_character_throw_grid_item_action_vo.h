#pragma once

#include "actions/bubbles_action_vo.h"

namespace velmora
{
// Diz throws new items at others and they take their places: the first new one that of the first, in the first cell...
struct DizCharacterThrowGridItemActionVo : BubblesActionVo
{
    DizCharacterThrowGridItemActionVo(GridItemIdList triggered, GridItemIdList ids, std::vector<GridItem> items,
                                      std::vector<Vec2Int> coordinates)
        : BubblesActionVo(BubbleActionType::DizCharacterThrowGridItemType, std::move(triggered), std::move(ids))
        , ReplaceToGridItems(std::move(items))
        , ReplaceOnCoordinates(std::move(coordinates))
    {
    }
    const std::vector<GridItem> ReplaceToGridItems;
    const std::vector<Vec2Int> ReplaceOnCoordinates;
};
}
