#pragma once

#include "foundation/logging/dravo_logger.h"
#include "grid/bubble_level.h"
#include "grid/views/bubble_views_repository.h"
#include "shooting/behaviours/bubble_grid_adjuster.h"
#include "shooting/behaviours/bubble_snapper.h"
#include "shooting/behaviours/i_shoot_behaviour.h"

namespace velmora
{
// The usual shot: the bubble flies, and hangs on the grid where it arrives.
class PlaceOnGridShootBehaviour : public IDefaultShootBehaviour
{
public:
    PlaceOnGridShootBehaviour(BubbleViewsRepository& views, BubbleLevel& level, BubbleGridAdjuster& adjuster,
                              BubbleSnapper& snapper, const IBubbleDynamicUtils& positions)
        : _views(views)
        , _level(level)
        , _adjuster(adjuster)
        , _snapper(snapper)
        , _positions(positions)
    {
    }

    bool IsBehaviourFor(GridItemType) const override { return true; }
    Task<> ShootAsync(Ref<IBubbleView> bubble, Vec2 touchPosition, std::optional<Vec2> preDefinedAimTarget,
                      AimingMode aimingMode, CancellationToken token) override;

private:
    Vec2Int Settle(IBubbleView& bubble, AimingMode aimingMode);
    Vec2Int NearestFreeCell(Vec2 position) const;

    BubbleViewsRepository& _views;
    BubbleLevel& _level;
    BubbleGridAdjuster& _adjuster;
    BubbleSnapper& _snapper;
    const IBubbleDynamicUtils& _positions;
    DravoLoggerOf<PlaceOnGridShootBehaviour> _logger;
};
}
