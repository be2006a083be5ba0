/*
 * Carries out a planned throw on the screen. ExecuteAsync claims the targets, waits for the
 * executions they depend on, and has ThrowAsync spawn the new bubbles and hand them to Diz's view.
 * When the flights end the old bubbles pop, and a full meter is consumed.
 */
#include "round/characters/diz/diz_character_throw_grid_item_action_executor.h"

#include "actions/bubble_actions_execution_context.h"
#include "engine/tasks/waits.h"

namespace velmora
{
Task<> DizCharacterThrowGridItemActionExecutor::ExecuteAsync(std::shared_ptr<BubblesActionVo> action,
                                                             ExecutionContext context)
{
    // All ids are marked before the first wait, so the context knows of each of them while this
    // one waits.
    for (GridItemId id : action->GridItemIds)
        context->AddStartedExecutionGridItem(id, *this);
    for (GridItemId id : action->GridItemIds)
        co_await WaitDependentGridItemExecutionsCompleted(*this, context, id);

    auto flights =
        ThrowAsync(std::dynamic_pointer_cast<DizCharacterThrowGridItemActionVo>(action), context->CancellationToken());
    co_await WhenAny(flights);
    // However they went: the new items are there, so the old ones must go.
    for (GridItemId id : action->GridItemIds)
    {
        // The view may be gone by now. The id is completed all the same, so that nothing keeps
        // waiting for it.
        if (auto* replaced = _bubbleViewsRepository.Get(id))
        {
            Forget(_popEffectPool.Take(*replaced).PlayAsync(id));
            replaced->Pop(true, false);
        }
        context->AddCompletedGridItem(id, *this);
    }
    if (_model.Progress() >= 1)
        Forget(_model.ConsumeAsync());
    // Awaited again so that a failure of the flights reaches the caller, but only after the old
    // bubbles have been dealt with.
    co_await flights;
}

Task<> DizCharacterThrowGridItemActionExecutor::ThrowAsync(std::shared_ptr<DizCharacterThrowGridItemActionVo> action,
                                                           CancellationToken token)
{
    std::vector<Ref<SceneObject>> thrown;
    std::vector<Vec2> places;
    for (std::size_t i = 0; i < action->ReplaceToGridItems.size(); i++)
    {
        auto item = action->ReplaceToGridItems[i];
        auto cell = action->ReplaceOnCoordinates[i];
        auto stack = _bubbleViewsRepository.Get(cell);
        auto replaced = std::ranges::find(stack, action->GridItemIds[i], &IBubbleView::Id);
        // The new bubble takes the place of the old one in its cell's stack: a target at index 1
        // of 3 gives 1, so what came after it still does. If the target's view is missing, 0 is
        // used.
        int index = replaced == stack.end() ? 0 : static_cast<int>(replaced - stack.begin());
        auto& view = _spawner.CreateAndInsertBubble(cell, item.Type, item.Id, index);
        thrown.emplace_back(view.Object());
        // Read before the view starts to move the bubbles, so this is where each has to land.
        places.push_back(view.Object().Position());
    }
    return dynamic_cast<IDizCharacterView&>(*_view).ThrowBubbleAsync(std::move(thrown), std::move(places),
                                                                     std::move(token));
}
}
