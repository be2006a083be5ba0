/*
 * Keeps the books of one run. Executors report items as started and completed; these marks,
 * together with the lock counts, decide when WaitDependentGridItemExecutionsCompleted lets an
 * executor go on. Actions have records of their own, keyed by address, with their task and whether
 * the synchronous part is over. Progress reports end in TakeNote, which renews the time and raises
 * Progressed.
 */
#include "actions/bubble_actions_execution_context.h"

#include "actions/context_queries.h"
#include "engine/tasks/time.h"
#include "engine/tasks/waits.h"

#include <fmt/format.h>

#include <algorithm>
#include <stdexcept>

namespace velmora
{
BubbleActionsExecutionContext::BubbleActionsExecutionContext(ActionList actions, const engine::CancellationToken& token,
                                                             const engine::CancellationToken& asyncToken)
    : Actions(std::move(actions))
    , AsyncExecutionCancellationToken(asyncToken)
    , _lastProgress(Time::Now)
    , _runToken(token)
    , _running{token}
{
}

void BubbleActionsExecutionContext::TakeNote()
{
    // Set before the event, so that a listener already sees the new time.
    _lastProgress = Time::Now;
    Tell("A shot is played", Progressed, *this);
}

// ---- Items

void BubbleActionsExecutionContext::AddStartedExecutionGridItem(GridItemId id, const IBubbleActionExecutor& executor)
{
    Tell("An item begins to act", GridItemExecutionStarting, id, executor, *this);
    // An executor stands once in an item's list, however often it starts it. Starting again
    // doesn't reopen work that it has completed.
    if (!IsGridItemExecutionStarted(id, executor))
        _items[id].push_back({&executor});
    TakeNote();
}

void BubbleActionsExecutionContext::AddSyncPartOfGridItemCompleted(GridItemId id, const IBubbleActionExecutor& executor)
{
    Complete(id, executor, SyncPartOfGridItemCompleted);
}

void BubbleActionsExecutionContext::AddCompletedGridItem(GridItemId id, const IBubbleActionExecutor& executor)
{
    Complete(id, executor, GridItemExecutionCompleted);
}

void BubbleActionsExecutionContext::Complete(GridItemId id, const IBubbleActionExecutor& executor,
                                             const GridItemEvent& event)
{
    // Marks the work of this executor alone; others on the same item still count as busy. A final
    // report after the synchronous part finds the mark set, but still raises its own event.
    Tell("An item has acted", event, id, executor, *this);
    for (auto& work : _items[id])
        if (work.executor == &executor)
            work.isCompleted = true;
    TakeNote();
}

bool BubbleActionsExecutionContext::IsGridItemExecutionStarted(GridItemId id,
                                                               const IBubbleActionExecutor& executor) const
{
    auto item = _items.find(id);
    return item != _items.end() && std::ranges::count(item->second, &executor, &Work::executor) > 0;
}

bool BubbleActionsExecutionContext::IsGridItemExecutionCompleted(GridItemId id) const
{
    // An item without a record is not completed, although all_of over nothing would say so.
    auto item = _items.find(id);
    return item != _items.end() && std::ranges::all_of(item->second, &Work::isCompleted);
}

bool BubbleActionsExecutionContext::IsDependentGridExecutionsCompleted(GridItemId id,
                                                                       const IBubbleActionExecutor& executor) const
{
    // A lock holds everyone back, whatever their order. Without one, an executor of order 20 waits
    // for unfinished work of order 10, but not for that of 20 or 30, so equals don't block each
    // other. An unlocked item without a record makes at() throw.
    if (IsGridItemExecutionLocked(id))
        return false;
    return std::ranges::all_of(_items.at(id), [&](const Work& work)
                               { return work.isCompleted || work.executor->Order() >= executor.Order(); });
}

Task<> WaitDependentGridItemExecutionsCompleted(const IBubbleActionExecutor& executor, const ExecutionContext& context,
                                                GridItemId id)
{
    // The lambda copies the shared pointer and keeps the context alive; the executor is held by
    // reference and must outlive the wait. The token is the one in force at the call, so
    // GiveUpRunningActions ends waits begun before it.
    return WaitUntil([=, &executor] { return context->IsDependentGridExecutionsCompleted(id, executor); },
                     context->CancellationToken());
}

void BubbleActionsExecutionContext::ReleaseGridItems(const BubblesActionVo& action)
{
    // Work of other executors on these items is marked too. An item that nobody started gets an
    // empty record, which counts as completed.
    for (auto id : action.GridItemIds)
        for (auto& work : _items[id])
            work.isCompleted = true;
}

// ---- Locks

GridItemsLock BubbleActionsExecutionContext::LockGridItemExecution(GridItemIdList ids, std::string locker)
{
    return GridItemsLock(shared_from_this(), ids, std::move(locker));
}

GridItemsLock::GridItemsLock(std::shared_ptr<BubbleActionsExecutionContext> context, const GridItemIdList& ids,
                             std::string locker)
    : _context(std::move(context))
    , _ids(ids)
    , _locker(std::move(locker))
{
    // Counts over the set that Unlock later takes from, not over the list passed in, so that both
    // sides match even if an id was given twice.
    for (auto id : _ids)
        _context->_locks[id]++;
}

void GridItemsLock::UnlockAll()
{
    // Unlock shrinks _ids, so this takes the last one each time instead of iterating.
    while (!_ids.empty())
        Unlock(_ids[_ids.size() - 1]);
}

void GridItemsLock::Unlock(GridItemId id)
{
    if (!_ids.Remove(id))
        throw std::logic_error(
            fmt::format("Not found locked item to unlock, gridItemId=\"{}\", locker=\"{}\"", ToString(id), _locker));
    // With two locks on an item, the first release leaves 1 and the item stays held; the second
    // brings 0. The entry must go then, since IsGridItemExecutionLocked asks only whether there is
    // one.
    if (--_context->_locks[id] == 0)
        _context->_locks.erase(id);
}

// ---- Actions

void BubbleActionsExecutionContext::AddSyncPartOfActionCompleted(const BubblesActionVo& action)
{
    _actions[&action].isSyncPartCompleted = true;
    TakeNote();
}

bool BubbleActionsExecutionContext::IsActionCompleted(const BubblesActionVo& action) const
{
    auto* progress = _actions.Find(&action);
    // A finished task counts however it ended, so an action that failed before reporting its
    // synchronous part doesn't hold up the others.
    return progress && (progress->isSyncPartCompleted || (progress->task && progress->task.IsDone()));
}

void BubbleActionsExecutionContext::GiveUpRunningActions()
{
    // Gathered before the cancelling: a task that ends because of it would count as completed, and
    // its items would not be released.
    ActionList running;
    for (auto& action : Actions)
        if (IsActionStarted(*action) && !IsActionCompleted(*action))
            running.push_back(action);
    // The new source is in place before the old one is cancelled, so whatever starts in response
    // gets a fresh token. It still follows the token of the whole run.
    std::exchange(_running, CancellationSource{_runToken}).Cancel();
    for (auto& action : running)
    {
        // Items first: the next call raises Progressed, and whoever answers it must find them
        // released.
        ReleaseGridItems(*action);
        AddSyncPartOfActionCompleted(*action);
    }
}

std::vector<Task<>> BubbleActionsExecutionContext::Tasks() const
{
    std::vector<Task<>> tasks;
    for (auto& [action, progress] : _actions)
        if (progress.task)
            tasks.push_back(progress.task);
    return tasks;
}

ActionList GetActionsTriggeredBy(const BubbleActionsExecutionContext& context, GridItemId id)
{
    return GetActionsTriggeredBy(context.Actions, id);
}

std::vector<Vec2Int> GetProjectileMovementActionsCoordinates(const BubbleActionsExecutionContext& context,
                                                             GridItemId id)
{
    // A movement that also names other items is passed over. Coordinates follow the order of
    // Actions, and repeats stay.
    std::vector<Vec2Int> coordinates;
    for (auto& action : context.Actions)
        if (auto* movement = dynamic_cast<const ProjectileMovementBubbleActionVo*>(action.get());
            movement && std::ranges::count(movement->GridItemIds, id) == std::ssize(movement->GridItemIds))
            std::ranges::copy(movement->TargetCoordinates, std::back_inserter(coordinates));
    return coordinates;
}
}
