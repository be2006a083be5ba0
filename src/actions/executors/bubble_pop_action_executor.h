/*
 * Declares the executor that pops items by id, with one entry point for a whole action and one for
 * a bare list of ids. Both lead to tasks for single items. Popping differs by item type, so
 * specialised executors are held next to a default one.
 */
#pragma once

#include "actions/bubble_action_executor.h"
#include "engine/container/container.h"
#include "grid/views/bubble_views_repository.h"

namespace velmora
{
// Pops items, each in its own way.
class BubblePopActionExecutor : public IBubblePopActionExecutor
{
public:
    BubblePopActionExecutor(const BubbleViewsRepository& views, All<IGridItemPopExecutor> gridItemPopExecutors,
                            IDefaultGridItemPopExecutor& defaultGridItemPopExecutor);

    BubbleActionType ActionType() const override { return BubbleActionType::Pop; }
    int Order() const override { return 0; }
    Task<> ExecuteAsync(std::shared_ptr<BubblesActionVo> action, ExecutionContext context) override;
    // SequentialBubblePopActionExecutor calls this overload once per wave, with the same context
    // each time.
    Task<> ExecuteAsync(GridItemIdList ids, ExecutionContext context) override;

private:
    using Pop = Task<> (BubblePopActionExecutor::*)(GridItemId id, ExecutionContext context);
    // PopAsync and PopSilentlyAsync both fit the Pop signature, so the caller chooses how single
    // items go; PlayAsync takes a third argument and doesn't fit.
    Task<> PopAll(const GridItemIdList& ids, const ExecutionContext& context, Pop pop);
    Task<> PopAsync(GridItemId id, ExecutionContext context);
    Task<> PlayAsync(GridItemId id, ExecutionContext context, std::function<void()> syncPartOfGridItemCompleted);
    Task<> PopSilentlyAsync(GridItemId id, ExecutionContext context);
    IGridItemPopExecutor& FindGridItemPopExecutor(GridItemType type) const;

    const BubbleViewsRepository& _bubbleViewsRepository;
    All<IGridItemPopExecutor> _gridItemPopExecutors; // without the default one
    IDefaultGridItemPopExecutor& _defaultGridItemPopExecutor;
};
}
