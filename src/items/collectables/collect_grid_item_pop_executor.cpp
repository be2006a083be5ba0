/*
 * Pops an item that the goal collects: its view is popped, a burst is shown if the settings ask
 * for one, and then a copy of its look flies to the goal's status position. The sync callback runs
 * between burst and flight, so whoever waits for it is not held up by the flight.
 */
#include "items/collectables/collect_grid_item_pop_executor.h"

#include "actions/bubble_actions_execution_context.h"
#include "engine/scene/settings.h"
#include "engine/tasks/waits.h"
#include "items/grid_items_installer.h"
#include "level/initial_grid/bubble_level_initial_grid_items.h"

namespace velmora
{
namespace
{
void InstallCollectables(Container& container)
{
    container.BindInstance(FindSettings<CollectableSettings>("items/collectables"));
    container.Bind<CollectableController>();
    if (container.Resolve<BubbleLevelInitialGridItems>().Has(CollectBubblesConfig::Types))
        container.Bind<CollectGridItemPopExecutor>().As<IGridItemPopExecutor>();
}
const RegisterItem CollectablesRegistered("collectables", InstallCollectables);
}

Task<> CollectGridItemPopExecutor::ExecuteAsync(GridItemId id, ExecutionContext context,
                                                std::function<void()> syncPartOfGridItemCompleted)
{
    auto* view = _bubbleViewsRepository.Get(id);
    auto type = view->Type();
    // Type and position are read before Pop, since the flight needs them after a wait during which
    // the view may change.
    Vec2 from = view->Object().Position();
    auto token = context->CancellationToken();
    auto seen = _settings.HasPopEffect(type) ? _popEffectPool.Take(*view).PlayImportantPartAsync(id) : DoneTask();
    view->Pop(true, false);
    co_await WaitFor(seen, token);
    syncPartOfGridItemCompleted();

    co_await _collectableController.ShowCollectableAsync(
        type, {from, _goal->StatusPosition(), _settings.GetDuration(type)}, token);
    // Comes after the flight, so the goal is updated when the item arrives and not when it pops.
    _goal->UpdateState();
}
}
