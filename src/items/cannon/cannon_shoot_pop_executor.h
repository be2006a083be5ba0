#pragma once

#include "actions/bubble_action_executor.h"
#include "engine/animation/curve.h"
#include "engine/events/signal_bus.h"
#include "engine/scene/fields.h"
#include "grid/bubble_dynamic_utils.h"
#include "grid/grid_item_types.h"
#include "grid/views/bubble_views_repository.h"

namespace velmora
{
class CannonView;

struct CannonConfig
{
    // How the ball gets to a target above it, upwards and to the side. Down it goes straight.
    Curve YAnimationCurve;
    Curve XAnimationCurve;
    Curve StraightAnimationCurve;
    float CannonRotationDuration = 0;
    float ProjectileFlyDuration = 0;

    static void Describe(Fields<CannonConfig>& fields);
};

// A cannon turns to its target, shoots, and is gone. What the ball blows up is another action's part.
class CannonShootPopExecutor : public IGridItemPopExecutor
{
public:
    CannonShootPopExecutor(const BubbleViewsRepository& views, const IBubbleDynamicUtils& positions,
                           const CannonConfig& cannonConfig, SignalBus& signalBus)
        : _bubbleViewsRepository(views)
        , _positions(positions)
        , _cannonConfig(cannonConfig)
        , _signalBus(signalBus)
    {
    }
    bool IsSupportedType(GridItemType type) const override { return GridItemTypes::Cannons.Contains(type); }
    Task<> ExecuteAsync(GridItemId id, ExecutionContext context,
                        std::function<void()> syncPartOfGridItemCompleted) override;

private:
    Task<> ShootAsync(Ref<CannonView> cannon, Vec2Int target, CancellationToken token);
    Task<> RotateToTargetAsync(SceneObject& barrel, Vec2 targetLocalPosition) const;

    const BubbleViewsRepository& _bubbleViewsRepository;
    const IBubbleDynamicUtils& _positions;
    const CannonConfig& _cannonConfig;
    SignalBus& _signalBus;
};
}
