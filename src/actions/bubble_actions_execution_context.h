#pragma once

#include "actions/bubble_action_executor.h"
#include "engine/events/event.h"

#include <string>
#include <unordered_map>
#include <vector>

namespace velmora
{
class GridItemsLock;

// How far a run of actions is: which have begun, which are over, and who works on which item. Executors tell it so,
// and ask it when their turn comes.
//
// An action or an item counts as completed when its synchronous part is: all that others have to wait for. What
// plays on after it, such as the drop of a bubble that has left the grid, ends early when the player shoots again.
class BubbleActionsExecutionContext : public std::enable_shared_from_this<BubbleActionsExecutionContext>
{
public:
    BubbleActionsExecutionContext(ActionList actions, const engine::CancellationToken& token,
                                  const engine::CancellationToken& asyncToken);

    // In the order in which they are played.
    const ActionList Actions;
    // Calls off what plays now.
    engine::CancellationToken CancellationToken() const { return _running.Token(); }
    // Calls off what nobody waits for.
    const engine::CancellationToken AsyncExecutionCancellationToken;

    // Raised before the context itself takes note.
    using GridItemEvent = Event<GridItemId, const IBubbleActionExecutor&, BubbleActionsExecutionContext&>;
    GridItemEvent GridItemExecutionStarting;
    GridItemEvent SyncPartOfGridItemCompleted;
    GridItemEvent GridItemExecutionCompleted;
    // Raised afterwards: perhaps another action can start now.
    Event<BubbleActionsExecutionContext&> Progressed;

    void AddStartedExecutionGridItem(GridItemId id, const IBubbleActionExecutor& executor);
    void AddSyncPartOfGridItemCompleted(GridItemId id, const IBubbleActionExecutor& executor);
    void AddCompletedGridItem(GridItemId id, const IBubbleActionExecutor& executor);

    bool IsGridItemExecutionStarted(GridItemId id) const { return _items.contains(id); }
    bool IsGridItemExecutionStarted(GridItemId id, const IBubbleActionExecutor& executor) const;
    // By everyone who started it.
    bool IsGridItemExecutionCompleted(GridItemId id) const;
    // Whether the executor may touch the item, which it must have started.
    bool IsDependentGridExecutionsCompleted(GridItemId id, const IBubbleActionExecutor& executor) const;

    // Nobody touches the items before the lock lets go of them.
    [[nodiscard]] GridItemsLock LockGridItemExecution(GridItemIdList ids, std::string locker);
    bool IsGridItemExecutionLocked(GridItemId id) const { return _locks.contains(id); }

    // For an action that failed: nobody waits for its items any longer.
    void ReleaseGridItems(const BubblesActionVo& action);

    void AddStartedAction(const BubblesActionVo& action) { _actions[&action]; }
    void AddTask(Task<> task, const BubblesActionVo& action) { _actions[&action].task = std::move(task); }
    void AddSyncPartOfActionCompleted(const BubblesActionVo& action);

    bool IsActionStarted(const BubblesActionVo& action) const { return _actions.Contains(&action); }
    // Its synchronous part, or all of it in whatever way.
    bool IsActionCompleted(const BubblesActionVo& action) const;
    // The work of every action that was started.
    std::vector<Task<>> Tasks() const;

    // When something last happened, in game time.
    double LastProgress() const { return _lastProgress; }
    // Calls off all that plays, and nobody waits for it any longer. What comes after it can still be played.
    void GiveUpRunningActions();

private:
    friend GridItemsLock;
    struct Work
    {
        const IBubbleActionExecutor* executor;
        bool isCompleted = false;
    };
    struct Progress
    {
        Task<> task; // none while it is starting
        bool isSyncPartCompleted = false;
    };
    void Complete(GridItemId id, const IBubbleActionExecutor& executor, const GridItemEvent& event);
    void TakeNote();

    std::unordered_map<GridItemId, std::vector<Work>> _items;
    OrderedMap<const BubblesActionVo*, Progress> _actions; // those that were started
    std::unordered_map<GridItemId, int> _locks;
    double _lastProgress = 0;
    const engine::CancellationToken _runToken;
    CancellationSource _running;
};

// Holds items back, as a blast does until its wave has reached them. What it still holds when it goes, it lets go.
class GridItemsLock
{
public:
    GridItemsLock(std::shared_ptr<BubbleActionsExecutionContext> context, const GridItemIdList& ids,
                  std::string locker);
    ~GridItemsLock() { UnlockAll(); }
    GridItemsLock(GridItemsLock&&) = default;

    bool Holds(GridItemId id) const { return _ids.Contains(id); }
    // An item that it doesn't hold is an error.
    void Unlock(GridItemId id);
    void UnlockAll();

private:
    std::shared_ptr<BubbleActionsExecutionContext> _context;
    GridItemIdSet _ids;
    std::string _locker;
};

// The actions that the item alone sets off.
ActionList GetActionsTriggeredBy(const BubbleActionsExecutionContext& context, GridItemId id);
// Where the item's projectiles fly.
std::vector<Vec2Int> GetProjectileMovementActionsCoordinates(const BubbleActionsExecutionContext& context,
                                                             GridItemId id);
}
