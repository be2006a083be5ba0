/*
 * Pops a box in two steps: the lid opens or the open box breaks. ExecuteAsync gets both animations
 * from the item's BoxView, waits for the important part, pops the view, reports the sync part and
 * unlocks, then lets the animation finish before it destroys the object.
 */
#include "items/boxes/box_grid_item_pop_executor.h"

#include "actions/bubble_actions_execution_context.h"
#include "engine/scene/settings.h"
#include "items/boxes/box_composite_grid_item_modifier.h"
#include "items/grid_items_installer.h"

namespace velmora
{
namespace
{
void InstallBoxes(Container& container)
{
    container.BindInstance(FindSettings<BoxConfig>("items/boxes"));
    container.Bind<BoxCompositeGridItemModifier>().As<ILevelInitializable>().AsSelf();
    container.Bind<BoxGridItemPopExecutor>().As<IGridItemPopExecutor>();
}
const RegisterItem BoxesRegistered("boxes", InstallBoxes);
}

Task<> BoxGridItemPopExecutor::ExecuteAsync(GridItemId id, ExecutionContext context,
                                            std::function<void()> syncPartOfGridItemCompleted)
{
    Ref<IBubbleView> view = _bubbleViewsRepository.Get(id);
    // The lock is taken before the animation starts. It covers what GetHeldItems returns, which
    // for an open box is an empty list.
    auto lock = context->LockGridItemExecution(GetHeldItems(*view), "BoxGridItemPopExecutor");
    auto animation = view->Object().Require<BoxView>().AnimatePopAsync();
    co_await animation.Important;
    // The view can go away during a wait, so the Ref is tested again after each one.
    if (view)
        view->Pop(false, false);
    syncPartOfGridItemCompleted();
    lock.UnlockAll();
    co_await animation.Whole;
    if (view)
        view->Object().Destroy();
}

// The repository lists the box among the items of its own cell, so it is left out by id.
GridItemIdList BoxGridItemPopExecutor::GetHeldItems(const IBubbleView& box) const
{
    GridItemIdList held;
    if (GridItemTypes::ClosedBoxes.Contains(box.Type()))
        for (auto* other : _bubbleViewsRepository.Get(_bubbleViewsRepository.GetCoordinate(box.Id())))
            if (other->Id() != box.Id())
                held.push_back(other->Id());
    return held;
}
}
