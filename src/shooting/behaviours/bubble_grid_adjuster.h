#pragma once

#include "grid/views/bubble_views_repository.h"
#include "shooting/aim/grid_snapper.h"

namespace velmora
{
// Puts a bubble that has come to rest exactly into its cell.
class BubbleGridAdjuster
{
public:
    static constexpr const char* ErrorMessage = "Failed adjust to grid:";

    BubbleGridAdjuster(const GridSnapper& gridSnapper, const IBubbleDynamicUtils& bubbleDynamicUtils,
                       const BubbleViewsRepository& views)
        : _gridSnapper(gridSnapper)
        , _bubbleDynamicUtils(bubbleDynamicUtils)
        , _bubbleViewsRepository(views)
    {
    }

    // The cell. It is an error when there is none, or when it is taken; for a booster that is to hit a bubble, when it
    // is empty.
    Vec2Int Adjust(IBubbleView& view, AimingMode aimingMode) const;

private:
    const GridSnapper& _gridSnapper;
    const IBubbleDynamicUtils& _bubbleDynamicUtils;
    const BubbleViewsRepository& _bubbleViewsRepository;
};
}
