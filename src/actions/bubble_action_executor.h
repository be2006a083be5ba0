#pragma once

#include "actions/bubbles_action_vo.h"
#include "engine/tasks/task.h"
#include "grid/grid_item_type_set.h"

#include <functional>
#include <memory>

namespace velmora
{
class BubbleActionsExecutionContext;
class IBubbleView;

// What the executors of one run share. It stays as long as one of them works.
using ExecutionContext = std::shared_ptr<BubbleActionsExecutionContext>;

// Plays one kind of action on the screen. For every item it changes, an executor
//
//     context->AddStartedExecutionGridItem(id, *this);
//     co_await WaitDependentGridItemExecutionsCompleted(*this, context, id);
//     ...                                                       // the part that others have to wait for
//     context->AddSyncPartOfGridItemCompleted(id, *this);       // if more follows
//     ...
//     context->AddCompletedGridItem(id, *this);
//
// When it fails, nobody waits any longer for the items of its action.
class IBubbleActionExecutor
{
public:
    virtual ~IBubbleActionExecutor() = default;
    virtual BubbleActionType ActionType() const = 0;
    // Where several executors work on one item, the lower goes first.
    virtual int Order() const = 0;
    virtual Task<> ExecuteAsync(std::shared_ptr<BubblesActionVo> action, ExecutionContext context) = 0;
};

// Pops items as part of another action.
class IBubblePopActionExecutor : public IBubbleActionExecutor
{
public:
    using IBubbleActionExecutor::ExecuteAsync;
    virtual Task<> ExecuteAsync(GridItemIdList ids, ExecutionContext context) = 0;
};

// The pop of one kind of item, with all that it shows. Only one of them may support a type.
class IGridItemPopExecutor
{
public:
    virtual ~IGridItemPopExecutor() = default;
    virtual bool IsSupportedType(GridItemType type) const = 0;
    // Calls back when others may go on while the rest of the show still plays.
    virtual Task<> ExecuteAsync(GridItemId id, ExecutionContext context,
                                std::function<void()> syncPartOfGridItemCompleted) = 0;
};

// Pops what has no pop of its own.
class IDefaultGridItemPopExecutor : public IGridItemPopExecutor
{
public:
    using IGridItemPopExecutor::ExecuteAsync;
    virtual Task<> ExecuteAsync(GridItemId id, CancellationToken token) = 0;
};

// How a new item arrives on the grid, where its view hangs already.
class IAddGridItemExecutor
{
public:
    virtual ~IAddGridItemExecutor() = default;
    // One executor supports all types: it takes those that no other does.
    virtual const GridItemTypeSet& SupportedGridItemTypes() const = 0;
    virtual Task<> ExecuteAsync(IBubbleView& view, ExecutionContext context,
                                std::function<void()> gridItemExecutionCompleted,
                                std::function<void()> syncPartOfGridItemCompleted) = 0;
};

// Waits until the executor may touch an item that it has started: those before it are done, and nobody holds it back.
Task<> WaitDependentGridItemExecutionsCompleted(const IBubbleActionExecutor& executor, const ExecutionContext& context,
                                                GridItemId id);
}
