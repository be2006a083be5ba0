#pragma once

#include "grid/bubble_dynamic_utils.h"
#include "grid/bubble_level.h"
#include "grid/views/bubble_views_repository.h"
#include "shooting/aim/i_column_booster_helper.h"
#include "shooting/behaviours/i_shoot_behaviour.h"
#include "shooting/bubble_shooter_model.h"
#include "shooting/i_bubble_shooter_view.h"

namespace velmora
{
// The player's boosters don't hang beside a bubble: they hit one, and lie on top of it for a moment. Each has a way of
// its own to get there.
class BoosterShootBehaviour : public IShootBehaviour
{
public:
    bool IsBehaviourFor(GridItemType gridItemType) const override { return gridItemType == _type; }
    Task<> ShootAsync(Ref<IBubbleView> bubble, Vec2 touchPosition, std::optional<Vec2> preDefinedAimTarget,
                      AimingMode aimingMode, CancellationToken token) override;

protected:
    BoosterShootBehaviour(GridItemType type, BubbleViewsRepository& views, BubbleLevel& level,
                          const IBubbleDynamicUtils& positions)
        : _type(type)
        , _views(views)
        , _level(level)
        , _positions(positions)
    {
    }
    virtual Task<> FlyAsync(IBubbleView& bubble, Vec2 target, CancellationToken token) = 0;
    // The level goes on meanwhile.
    virtual Task<> LeaveAsync(IBubbleView&) { return DoneTask(); }

private:
    void Land(IBubbleView& bubble, Vec2Int cell);

    GridItemType _type;
    BubbleViewsRepository& _views;
    BubbleLevel& _level;
    const IBubbleDynamicUtils& _positions;
};

class MulticolorShootBehaviour : public BoosterShootBehaviour
{
public:
    MulticolorShootBehaviour(BubbleViewsRepository& views, BubbleLevel& level, const IBubbleDynamicUtils& positions,
                             const IBubbleShooterView& shooter)
        : BoosterShootBehaviour(GridItemType::MultiColorBooster, views, level, positions)
        , _shooter(shooter)
    {
    }

protected:
    Task<> FlyAsync(IBubbleView& bubble, Vec2 target, CancellationToken token) override;
    Task<> LeaveAsync(IBubbleView& bubble) override;

private:
    const IBubbleShooterView& _shooter;
};

class LineBlastBoosterShootBehaviour : public BoosterShootBehaviour
{
public:
    LineBlastBoosterShootBehaviour(BubbleViewsRepository& views, BubbleLevel& level,
                                   const IBubbleDynamicUtils& positions)
        : BoosterShootBehaviour(GridItemType::LineBlastBooster, views, level, positions)
    {
    }

protected:
    Task<> FlyAsync(IBubbleView& bubble, Vec2 target, CancellationToken token) override;
};

class ColumnBlastBoosterShootBehaviour : public BoosterShootBehaviour
{
public:
    ColumnBlastBoosterShootBehaviour(BubbleViewsRepository& views, BubbleLevel& level,
                                     const IBubbleDynamicUtils& positions, Lazy<IColumnBoosterHelper> helper,
                                     const BubbleShooterModel& shooter)
        : BoosterShootBehaviour(GridItemType::ColumnBlastBooster, views, level, positions)
        , _helper(std::move(helper))
        , _shooter(shooter)
    {
    }

protected:
    // It pops what it passes on its way, which goes on after the shot has arrived.
    Task<> FlyAsync(IBubbleView& bubble, Vec2 target, CancellationToken token) override;

private:
    Lazy<IColumnBoosterHelper> _helper;
    const BubbleShooterModel& _shooter;
};
}
