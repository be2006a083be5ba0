/*
 * Goes through the half ice and shows it as half or, where full ice shares its cell, as full.
 */
#include "items/ice/ice_blocker_controller.h"

#include "items/ice/ice_blocker_grid_item_view.h"

#include <algorithm>

namespace velmora
{
void IceBlockerController::InitCompositeGridItems()
{
    for (auto* half : BubbleViewsRepository.GetByType(GridItemType::IceHalf))
    {
        auto& ice = *half->Object().GetInChildren<IceBlockerGridItemView>(true);
        auto cell = BubbleViewsRepository.Get(BubbleViewsRepository.GetCoordinate(half->Id()));
        auto full = std::ranges::find(cell, GridItemType::IceFull, &IBubbleView::Type);
        if (full == cell.end())
            ice.InitHalf();
        else
        {
            (*full)->Object().GetInChildren<IceBlockerGridItemView>(true)->Root = ice;
            // The half's view shows the ice for both; the full one has it as Root and passes its
            // pops on.
            ice.InitFull();
        }
    }
}
}
