/*
 * Pops an energy bubble: its burst starts without being waited for, and one power ball is thrown
 * at each cell that its projectile actions aim at. The pop ends when every throw has ended.
 */
#include "items/energy/energy_grid_item_pop_executor.h"

#include "engine/tasks/waits.h"
#include "items/energy/power_ball_view.h"
#include "items/grid_items_installer.h"
#include "items/projectiles/target_hold.h"

namespace velmora
{
namespace
{
void InstallEnergyBubbles(Container& container)
{
    container.Bind<EnergyGridItemPopExecutor>().As<IGridItemPopExecutor>();
}
const RegisterItem EnergyBubblesRegistered("energy", InstallEnergyBubbles);
}

Task<> EnergyGridItemPopExecutor::ExecuteAsync(GridItemId id, ExecutionContext context,
                                               std::function<void()> syncPartOfGridItemCompleted)
{
    auto* view = _bubbleViewsRepository.Get(id);
    // Local, to match the target position in ThrowAsync, and read before the view pops.
    Vec2 from = view->Object().LocalPosition();
    Forget(_popEffectPool.Take(*view).PlayAsync(id));
    view->Pop(true, false);

    std::vector<AnyTask> throws;
    for (Vec2Int target : GetProjectileMovementActionsCoordinates(*context, id))
        throws.push_back(ThrowAsync(context, id, from, target));
    if (throws.empty())
        co_return;
    // All of them are looking out for their targets now.
    syncPartOfGridItemCompleted();
    co_await WhenEveryOne(std::move(throws));
}

Task<> EnergyGridItemPopExecutor::ThrowAsync(ExecutionContext context, GridItemId bubble, Vec2 from, Vec2Int target)
{
    // A local of the coroutine, so the cell is held until this throw ends, in whatever way.
    TargetHold hold(context, _bubbleViewsRepository, target, GetActionsTriggeredBy(*context, bubble));
    co_await hold.WaitTargetReadyAsync();
    auto& container = _level.BubbleContainer();
    Vec2 to = _positions.LocalPositionFromGridCoordinates(target);
    // Null for a missing character as well as for one that can't throw, since dynamic_cast passes
    // null through.
    auto* vodid = dynamic_cast<IVodidCharacterView*>(_vodid.TryGet());
    auto flight = vodid ? vodid->ThrowPowerBallAsync(to, container) : PowerBallView::ThrowAsync(container, from, to);
    co_await WaitFor(flight, context->CancellationToken());
}
}
