/*
 * Registers the ice services of a level and plays how ice breaks and grows. Breaking starts the
 * view's animation, reports the synchronous part as done while that still runs, and destroys the
 * item afterwards. Growing is driven by the full ice, which looks up the half ice in its own cell
 * and lets that one view animate both layers.
 */
#include "items/ice/ice_executors.h"

#include "actions/bubble_actions_execution_context.h"
#include "actions/context_queries.h"
#include "engine/physics/collider.h"
#include "engine/tasks/waits.h"
#include "foundation/sound/play_sound.h"
#include "items/grid_items_installer.h"
#include "items/ice/ice_blocker_controller.h"
#include "items/ice/ice_blocker_grid_item_view.h"

#include <stdexcept>

namespace velmora
{
namespace
{
void InstallIce(Container& container)
{
    container.Bind<IceBlockerController>().As<ILevelInitializable>().AsSelf();
    container.Bind<IceGridItemPopExecutor>().As<IGridItemPopExecutor>();
    container.Bind<IceAddGridItemExecutor>().As<IAddGridItemExecutor>();
}
const RegisterItem IceRegistered("ice", InstallIce);
}

// ---- Breaking

Task<> IceGridItemPopExecutor::ExecuteAsync(GridItemId id, ExecutionContext context,
                                            std::function<void()> syncPartOfGridItemCompleted)
{
    Ref<IBubbleView> view = _bubbleViewsRepository.Get(id);
    auto& ice = *view->Object().GetInChildren<IceBlockerGridItemView>(true);
    // The task is kept and awaited only further down, so the pop, the collider and the sound don't
    // wait for the animation. Half ice passes false without its cell being looked at.
    auto animation = ice.PopView(view, view->Type() == GridItemType::IceFull && IsAllOfCellPopping(id, *context));
    view->Pop(false, false);
    view->Object().Require<Collider>().SetEnabled(false);
    syncPartOfGridItemCompleted();
    PlaySound(_signalBus, SoundNames::GumPop, MixerGroups::FX);
    co_await animation;
    // The item may have been destroyed during the wait, so the reference is tested again.
    if (view)
        view->Object().Destroy();
}

bool IceGridItemPopExecutor::IsAllOfCellPopping(GridItemId id, const BubbleActionsExecutionContext& context) const
{
    // Collects the items of all destroying actions, then demands every view of the cell among
    // them. With a bubble, half ice and full ice in a cell, two of them popping gives false, all
    // three true.
    auto popping = GetGridItemIds(
        GetActionsWhere(context.Actions, [&](auto& action) { return _destroyable.IsDestroyable(action.ActionType); }));
    return std::ranges::all_of(_bubbleViewsRepository.Get(_bubbleViewsRepository.GetCoordinate(id)),
                               [&](auto* view) { return popping.Contains(view->Id()); });
}

// ---- Growing

Task<> IceAddGridItemExecutor::ExecuteAsync(IBubbleView& view, ExecutionContext context,
                                            std::function<void()> gridItemExecutionCompleted, std::function<void()>)
{
    // Half ice that is added has nothing to animate here and completes at once.
    if (view.Type() == GridItemType::IceFull)
    {
        auto& half = FindHalfIce(view);
        view.Object().GetInChildren<IceBlockerGridItemView>(true)->Root = half;
        auto token = context->CancellationToken();
        auto* rat = _rat.TryGet();
        // Without a rat its part counts as done already, so only the ice is waited for.
        co_await WhenAll(rat ? rat->BlowGumAsync(token) : DoneTask(),
                         half.Initialized ? half.CloseAsync(token) : half.AppearAsync(token));
    }
    gridItemExecutionCompleted();
}

IceBlockerGridItemView& IceAddGridItemExecutor::FindHalfIce(const IBubbleView& fullIce) const
{
    for (auto* view : _bubbleViewsRepository.Get(_bubbleViewsRepository.GetCoordinate(fullIce.Id())))
        if (view->Type() == GridItemType::IceHalf)
            return *view->Object().GetInChildren<IceBlockerGridItemView>(true);
    // Half ice must be in the repository before full ice of the same cell is added.
    throw std::runtime_error("Full ice needs half ice in its cell");
}
}
