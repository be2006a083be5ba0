/*
 * Fires a rocket along a line of cells and times the pops of its victims to its passage. Before
 * launch it locks the victims that are on the line, and each CoordinateReached from the view
 * unlocks those in that cell. The rocket ignites first, then the synchronous part is reported and
 * it flies; the view's object is destroyed last.
 */
#include "items/rocket/rocket_grid_item_pop_executor.h"

#include "actions/bubble_actions_execution_context.h"
#include "engine/container/container.h"
#include "engine/physics/collider.h"
#include "foundation/sound/play_sound.h"
#include "items/grid_items_installer.h"
#include "items/rocket/rocket_view.h"

#include <algorithm>
#include <unordered_map>

namespace velmora
{
namespace
{
constexpr const char* RocketFiresSoundName = "row_blast";

void InstallRockets(Container& container)
{
    container.Bind<RocketGridItemPopExecutor>().As<IGridItemPopExecutor>();
}
const RegisterItem RocketsRegistered("rockets", InstallRockets);
}

Task<> RocketGridItemPopExecutor::ExecuteAsync(GridItemId id, ExecutionContext context,
                                               std::function<void()> syncPartOfGridItemCompleted)
{
    Ref<IBubbleView> view = _bubbleViewsRepository.Get(id);
    Ref<RocketView> rocket = view->Object().GetInChildren<RocketView>(true);
    view->Object().SetActive(true);
    auto way = _lines.GetDirectionShift(_bubbleViewsRepository.GetCoordinate(id),
                                        _directions.GetDirection(view->Type()), true, true);

    // Grouped by the cell they are in before launch. Victims off the line or without a coordinate
    // are left out, so this rocket doesn't hold them.
    std::unordered_map<Vec2Int, GridItemIdList> victims;
    GridItemIdList all;
    for (auto& action : GetActionsTriggeredBy(*context, id))
        for (GridItemId victim : action->GridItemIds)
            if (auto cell = _bubbleViewsRepository.TryGetCoordinate(victim); cell && std::ranges::count(way, *cell) > 0)
            {
                victims[*cell].push_back(victim);
                all.push_back(victim);
            }
    auto lock = context->LockGridItemExecution(all, "RocketGridItemPopExecutor");
    rocket->CoordinateReached.Add(&lock,
                                  [&](Vec2Int cell)
                                  {
                                      // Holds is asked first, so that a victim named by two
                                      // actions isn't unlocked twice. A cell without victims gives
                                      // an empty list.
                                      for (GridItemId victim : victims[cell])
                                          if (lock.Holds(victim))
                                              lock.Unlock(victim);
                                  });
    // The handler refers to the locals above. Declared after them, this is destroyed before them,
    // also on an exception, so the handler is removed while they still exist.
    Disposable listening(
        [rocket, key = &lock]
        {
            if (rocket)
                rocket->CoordinateReached.Remove(key);
        });

    auto launch = rocket->ExplodeAsync(context->CancellationToken());
    view->Pop(false, false);
    view->Object().Require<Collider>().SetEnabled(false);
    co_await launch;
    syncPartOfGridItemCompleted();
    PlaySound(_signalBus, RocketFiresSoundName, MixerGroups::FX);
    if (rocket)
        co_await rocket->FlyAsync(way, context->CancellationToken());
    if (view)
        view->Object().Destroy();
}
}
