/*
 * Pops an egg: it lets the waiting caller go on at once, then turns off the egg's collider, plays
 * the breaking and destroys the egg.
 */
#include "items/egg/egg_grid_item_pop_executor.h"

#include "engine/container/container.h"
#include "engine/physics/collider.h"
#include "items/egg/egg_bubble_view.h"
#include "items/grid_items_installer.h"

namespace velmora
{
namespace
{
void InstallEgg(Container& container)
{
    container.Bind<EggGridItemPopExecutor>().As<IGridItemPopExecutor>();
}
const RegisterItem EggRegistered("egg", InstallEgg);
}

Task<> EggGridItemPopExecutor::ExecuteAsync(GridItemId id, ExecutionContext,
                                            std::function<void()> syncPartOfGridItemCompleted)
{
    Ref<IBubbleView> view = _bubbleViewsRepository.Get(id);
    syncPartOfGridItemCompleted();
    view->Pop(false, true);
    view->Object().Require<Collider>().SetEnabled(false);
    co_await view->Object().Require<EggBubbleView>().PopAsync();
    // The egg may have been destroyed while its effect played, so the Ref is checked again after
    // the wait.
    if (view)
        view->Object().Destroy();
}
}
