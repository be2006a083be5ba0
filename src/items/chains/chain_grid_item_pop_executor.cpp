/*
 * Breaks a chain: plays its pop effect, shakes everything in its cell, and pops the chain when the
 * first of these ends. The views are looked up by id and then by cell, so the shaking takes in the
 * chain as well as what it holds.
 */
#include "items/chains/chain_grid_item_pop_executor.h"

#include "actions/bubble_actions_execution_context.h"
#include "engine/container/container.h"
#include "engine/tasks/waits.h"
#include "engine/tweens/tweens.h"
#include "items/grid_items_installer.h"

namespace velmora
{
namespace
{
constexpr Vec2 ShakeStrength{0.05f, 0.05f};
constexpr float ShakeSeconds = 0.1f;

void InstallChains(Container& container)
{
    container.Bind<ChainGridItemPopExecutor>().As<IGridItemPopExecutor>();
}
const RegisterItem ChainsRegistered("chains", InstallChains);

// A shake can end a little off, so the rest position is set at completion. Cancelling completes
// the tween instead of dropping it, which keeps items from being left out of place.
Task<> ShakeAsync(SceneObject& object, Vec2 restPosition, CancellationToken token)
{
    return ShakePosition(object, ShakeStrength, ShakeSeconds)
        .Ease(Ease::InOutQuad)
        .OnComplete([&object, restPosition] { object.SetLocalPosition(restPosition); })
        .AsTask(std::move(token), OnCancel::Complete);
}
}

Task<> ChainGridItemPopExecutor::ExecuteAsync(GridItemId id, ExecutionContext context, std::function<void()>)
{
    Ref<IBubbleView> view = _bubbleViewsRepository.Get(id);
    auto token = context->CancellationToken();
    Vec2Int cell = _bubbleViewsRepository.GetCoordinate(id);
    std::vector<AnyTask> parts{_popEffectPool.Take(*view).PlayImportantPartAsync(id)};
    // The rest position is worked out from the cell and not read from the item, which might be in
    // mid-movement.
    for (auto* item : _bubbleViewsRepository.Get(cell))
        parts.push_back(ShakeAsync(item->Object(), _positions.LocalPositionFromGridCoordinates(cell), token));
    // Goes on at the first part to end. As a shake takes 0.1 seconds, a longer effect doesn't hold
    // up the pop.
    co_await WaitFor(WhenAny(std::move(parts)), token);
    if (view)
        view->Pop(true, false);
}
}
