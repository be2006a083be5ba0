/*
 * Changes the type of items, recolours them or takes off their covering. Each executor starts one
 * task per item and waits for all of them together. A task marks its item as started in the shared
 * context, does its work and marks it as completed. Type and colour changes wait for dependent
 * executions in between, while uncovering goes straight to work.
 */
#include "actions/executors/change_executors.h"

#include "actions/bubble_actions_execution_context.h"
#include "engine/tasks/waits.h"
#include "foundation/sound/play_sound.h"
#include "grid/grid_item_type_to_colors.h"
#include "grid/views/grid_item_type_changer_view.h"

namespace velmora
{
// ---- Type

Task<> ChangeGridItemTypeActionExecutor::ExecuteAsync(std::shared_ptr<BubblesActionVo> action, ExecutionContext context)
{
    // types[i] belongs to GridItemIds[i], and the loop runs over the types, so three types need at
    // least three ids. An action of another class makes the cast throw std::bad_cast.
    auto& types = dynamic_cast<const ChangeGridItemTypeActionVo&>(*action).ChangeToGridItemTypes;
    std::vector<AnyTask> changes;
    for (std::size_t i = 0; i < types.size(); i++)
        changes.push_back(ChangeAsync(action->GridItemIds[i], types[i], context));
    co_await WhenEveryOne(std::move(changes));
}

Task<> ChangeGridItemTypeActionExecutor::ChangeAsync(GridItemId id, GridItemType type, ExecutionContext context)
{
    context->AddStartedExecutionGridItem(id, *this);
    co_await WaitDependentGridItemExecutionsCompleted(*this, context, id);
    // The result of WasCancelled is dropped, so a cancelled change still reaches the completion
    // mark below.
    co_await WasCancelled(TryChangeTypeAsync(id, type, context->CancellationToken()));
    context->AddCompletedGridItem(id, *this);
}

Task<> ChangeGridItemTypeActionExecutor::TryChangeTypeAsync(GridItemId id, GridItemType type, CancellationToken token)
{
    // Held as a Ref because it is used again after the await, when the view may already be gone.
    Ref<IBubbleView> view = _bubbleViewsRepository.Get(id);
    if (!view)
        co_return;
    auto& changer = view->Object().Require<GridItemTypeChangerView>();
    ChangingToGridItemType(view->Type(), type);
    // The view takes its new type only after this await. If an exception leaves here, it keeps the
    // old one.
    co_await changer.ChangeTypeAsync(type, token);
    if (view)
        view->ChangeGridItemType(type);
}

// ---- Colour

Task<> ChangeGridItemColorActionExecutor::ExecuteAsync(std::shared_ptr<BubblesActionVo> action,
                                                       ExecutionContext context)
{
    std::vector<AnyTask> changes;
    for (GridItemId id : action->GridItemIds)
        changes.push_back(ChangeAsync(id, action, context));
    co_await WhenEveryOne(std::move(changes));
}

Task<> ChangeGridItemColorActionExecutor::ChangeAsync(GridItemId id, std::shared_ptr<BubblesActionVo> action,
                                                      ExecutionContext context)
{
    context->AddStartedExecutionGridItem(id, *this);
    co_await WaitDependentGridItemExecutionsCompleted(*this, context, id);
    // Nothing is awaited between this lookup and the last use of the view, so a plain pointer is
    // enough. The new colour is worked out from the type the item has after the wait, not from the
    // one it had when the action began.
    if (auto* view = _bubbleViewsRepository.Get(id))
    {
        auto& colors = dynamic_cast<const ChangeColorActionVo&>(*action).ChangeToGridItemColors;
        view->ChangeGridItemType(GridItemTypeToColors::Recolor(view->Type(), colors));
        _popEffectPool.Discard(id);
    }
    context->AddCompletedGridItem(id, *this);
}

// ---- Coverings

Task<> UncoverBubbleActionExecutor::ExecuteAsync(std::shared_ptr<BubblesActionVo> action, ExecutionContext context)
{
    std::vector<AnyTask> clouds;
    for (GridItemId id : action->GridItemIds)
        clouds.push_back(UncoverAsync(id, context));
    co_await WhenEveryOne(std::move(clouds));
}

Task<> UncoverBubbleActionExecutor::UncoverAsync(GridItemId id, ExecutionContext context)
{
    context->AddStartedExecutionGridItem(id, *this);
    // Goes directly to the default pop, whatever type the item has.
    co_await _defaultGridItemPopExecutor.ExecuteAsync(id, context->CancellationToken());
    PlaySound(_signalBus, "marshmallow", MixerGroups::FX);
    context->AddCompletedGridItem(id, *this);
}
}
