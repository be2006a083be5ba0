/*
 * Pops a butterfly bubble and sends one butterfly to each cell it shoots at. ExecuteAsync pops the
 * bubble, starts a FlyAsync for each target, reports the sync part once they have all been
 * started, and waits for the whole lot. Each flight holds its target cell from the start and
 * releases it on arrival, before the closing burst.
 */
#include "items/butterfly/butterfly_grid_item_pop_executor.h"

#include "engine/container/container.h"
#include "engine/events/tell.h"
#include "engine/scene/destroy_at_end.h"
#include "engine/scene/settings.h"
#include "engine/tasks/waits.h"
#include "items/grid_items_installer.h"
#include "items/projectiles/target_hold.h"

namespace velmora
{
namespace
{
void InstallButterflies(Container& container)
{
    container.BindInstance(FindSettings<ShootEffectConfig>("items/shoot_effects"));
    container.Bind<ShootEffectTemplateProvider>();
    container.Bind<ButterflyView::Factory>();
    container.Bind<ButterflyGridItemPopExecutor>().As<IGridItemPopExecutor>().AsSelf();
}
const RegisterItem ButterfliesRegistered("butterflies", InstallButterflies);
}

Task<> ButterflyGridItemPopExecutor::ExecuteAsync(GridItemId id, ExecutionContext context,
                                                  std::function<void()> syncPartOfGridItemCompleted)
{
    auto* view = _bubbleViewsRepository.Get(id);
    // Type and position are copied before Pop, because the flights need them afterwards and the
    // view isn't used again.
    GridItem bubble{id, view->Type()};
    Vec2 position = view->Object().Position();
    view->Pop(true, false);

    std::vector<AnyTask> flights;
    for (Vec2Int target : GetProjectileMovementActionsCoordinates(*context, id))
        flights.push_back(FlyAsync(context, target, bubble, position));
    // Without targets the bubble has already popped and there is nothing to wait for, so the
    // callback isn't called on this path.
    if (flights.empty())
        co_return;
    // All of them are looking out for their targets now.
    syncPartOfGridItemCompleted();
    co_await WhenEveryOne(std::move(flights));
}

// The parameters are taken by value since the coroutine runs on long after the loop that started
// it.
Task<> ButterflyGridItemPopExecutor::FlyAsync(ExecutionContext context, Vec2Int target, GridItem bubble, Vec2 position)
{
    Tell("A butterfly is free", Released, bubble.Type);
    Ref<ButterflyView> butterfly = _factory.Create(bubble.Type, position, _level.BubbleContainer());
    auto gone = DestroyAtEnd(butterfly);
    // Built before the first wait: the callback in ExecuteAsync counts on every target being
    // watched by then.
    TargetHold hold(context, _bubbleViewsRepository, target, GetActionsTriggeredBy(*context, bubble.Id));
    auto token = context->CancellationToken();

    // Linked to the context's token, so cancelling the context ends the fluttering too, while
    // Cancel below ends the fluttering alone.
    CancellationSource fluttering{token};
    Forget(butterfly->FlyAroundAsync(fluttering.Token()));
    co_await hold.WaitTargetReadyAsync();
    fluttering.Cancel();

    Tell("A butterfly flies", StartFly, bubble.Type);
    Disposable arrived([&] { Tell("A butterfly arrives", Collected, bubble.Type); });
    // Starts from wherever the fluttering left the butterfly, so the fluttering has to be
    // cancelled first, or two movements would pull at the same object.
    co_await butterfly->FlyToTargetAsync(token, target, _positions);
    // Collected is told before the hold is released, so listeners hear of the arrival before the
    // target is let go.
    arrived.Dispose();
    hold.Release();
    co_await butterfly->BlowAsync(token);
}
}
