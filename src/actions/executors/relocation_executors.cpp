/*
 * Moves items to new cells, one by one or as a group. Both ways rely on Take, which removes the
 * view from the repository and returns a handle that puts it back in the new cell. Single items
 * play the relocate animation found among their children. A group first waits until all its
 * members are free and then flies together.
 */
#include "actions/executors/relocation_executors.h"

#include "actions/bubble_actions_execution_context.h"
#include "engine/scene/scene_object.h"
#include "engine/tasks/waits.h"
#include "engine/tweens/tween.h"
#include "grid/views/relocation.h"

#include <stdexcept>

namespace velmora
{
Disposable RelocationExecutor::Take(IBubbleView& view, Vec2Int newCell) const
{
    // From here until the handle is disposed, the repository doesn't list the item in its old cell
    // or its new one.
    _bubbleViewsRepository.Remove(view.Id());
    Tweens::Complete(view.Object()); // what still pushes it would bring it back to its old cell
    // The captures are evaluated now, so the item is lifted at once; only the body waits for the
    // disposal. The Ref lets it notice that the view has been destroyed meanwhile, and then there
    // is nothing to put back.
    return Disposable(
        [this, view = Ref(view), newCell, lifted = LiftOffGrid(view.Object())]() mutable
        {
            if (!view)
                return;
            lifted.Dispose();
            view->Object().SetLocalPosition(PlaceOf(newCell));
            // Comes last, so the item already hangs in its place when the repository lists it
            // again.
            _bubbleViewsRepository.Add(*view, newCell);
        });
}

Task<> RelocateBubbleActionExecutor::ExecuteAsync(std::shared_ptr<BubblesActionVo> action, ExecutionContext context)
{
    auto& cells = dynamic_cast<const RelocateBubbleActionVo&>(*action).NewGridCoordinates;
    std::vector<AnyTask> moves;
    // cells[i] is the target of GridItemIds[i], so there must be at least as many ids as cells.
    for (std::size_t i = 0; i < cells.size(); i++)
        moves.push_back(RelocateAsync(action->GridItemIds[i], cells[i], context));
    co_await WhenEveryOne(std::move(moves));
}

Task<> RelocateBubbleActionExecutor::RelocateAsync(GridItemId id, Vec2Int cell, ExecutionContext context)
{
    context->AddStartedExecutionGridItem(id, *this);
    co_await WaitDependentGridItemExecutionsCompleted(*this, context, id);
    if (auto* view = _bubbleViewsRepository.Get(id))
    {
        // The handle lives as long as this block, so the item is back in the grid before it is
        // marked as completed.
        auto way = Take(*view, cell);
        auto* animation = view->Object().GetInChildren<IRelocateAnimation>(true);
        if (!animation)
            throw std::runtime_error("\"" + view->Object().Path() + "\" has no relocate animation");
        if (co_await WasCancelled(animation->RelocateAsync(view->Object(), PlaceOf(cell))))
            co_return; // it was destroyed
    }
    context->AddCompletedGridItem(id, *this);
}

Task<> RelocateGroupActionExecutor::ExecuteAsync(std::shared_ptr<BubblesActionVo> action, ExecutionContext context)
{
    auto& cells = dynamic_cast<const RelocateGroupActionVo&>(*action).NewCoordinates;
    // All members are marked as started before the first wait, and none is taken off the grid
    // before the last wait is over.
    for (GridItemId id : action->GridItemIds)
        context->AddStartedExecutionGridItem(id, *this);
    for (GridItemId id : action->GridItemIds)
        co_await WaitDependentGridItemExecutionsCompleted(*this, context, id);

    std::vector<Disposable> ways;
    std::vector<AnyTask> moves;
    for (std::size_t i = 0; i < cells.size(); i++)
        if (auto* view = _bubbleViewsRepository.Get(action->GridItemIds[i]))
        {
            ways.push_back(Take(*view, cells[i]));
            moves.push_back(FlyAsync(view->Object(), PlaceOf(cells[i])));
        }
    // The result is dropped on purpose of the steps below: after a cancelled flight the handles
    // are still disposed and the items still completed.
    co_await WasCancelled(WhenEveryOne(std::move(moves)));
    for (auto& way : ways) // in the order of their stack
        way.Dispose();
    for (GridItemId id : action->GridItemIds)
        context->AddCompletedGridItem(id, *this);
}

Task<> RelocateGroupActionExecutor::FlyAsync(Ref<SceneObject> item, Vec2 localPosition)
{
    // Collected once, so the parts that were told to start are the same ones that are told to
    // complete.
    auto parts = item->GetAllInChildren<IFlyingPart>();
    for (auto* part : parts)
        part->StartFly();
    co_await velmora::RelocateAsync(item, localPosition);
    for (auto* part : parts)
        part->CompleteFly();
}
}
