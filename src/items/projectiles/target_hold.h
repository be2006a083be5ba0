#pragma once

#include "actions/bubble_actions_execution_context.h"
#include "grid/views/bubble_views_repository.h"

#include <optional>

namespace velmora
{
// What flies at a cell, as it concerns the items there: their pop begins, waits until they are hit, and goes on then.
class TargetHold
{
public:
    // The hits are the actions that the flight ends in. The hold waits for them from now on.
    TargetHold(ExecutionContext context, const BubbleViewsRepository& views, Vec2Int target, const ActionList& hits);
    ~TargetHold();
    TargetHold(const TargetHold&) = delete;

    // Until the first item in the cell begins to pop: then it is time to fly. At once when there is nothing to hit.
    // Cancelling is an error here as elsewhere, but nobody waits for ever.
    Task<> WaitTargetReadyAsync();
    // What will pop, as it stands in the cell now, or wherever it has gone.
    std::vector<IBubbleView*> FindTargets() const;
    // The items are hit.
    void Release() { _lock.reset(); }

private:
    void OnStarting(GridItemId id, const IBubbleActionExecutor& executor, BubbleActionsExecutionContext& context);
    bool ComesToTarget(GridItemId id) const;

    ExecutionContext _context;
    const BubbleViewsRepository& _bubbleViewsRepository;
    const Vec2Int _target;
    GridItemIdList _targetIds;   // all that pops with what is in the cell
    GridItemIdList _idsInTarget; // what was in it, or comes to it
    std::optional<GridItemsLock> _lock;
    bool _isReady = false;
};
}
