/*
 * Holds back the pop of what a projectile flies at until it is hit. The constructor works out from
 * the hits which items those are and listens for item executions to start; the first start that
 * concerns the target cell takes a lock and ends the wait in WaitTargetReadyAsync. The caller can
 * then fly, ask FindTargets what to strike, and call Release. With no hits in the cell it is ready
 * from the start and takes no lock.
 */
#include "items/projectiles/target_hold.h"

#include "foundation/animators/animation_events_delegate.h"

#include <algorithm>

namespace velmora
{
TargetHold::TargetHold(ExecutionContext context, const BubbleViewsRepository& views, Vec2Int target,
                       const ActionList& hits)
    : _context(std::move(context))
    , _bubbleViewsRepository(views)
    , _target(target)
{
    for (auto& hit : hits)
    {
        // One item in the cell brings in its whole action. If an action has ids 1, 2 and 3 and
        // only 2 comes to the cell, _idsInTarget gets 2 and _targetIds gets all three; an action
        // with none there adds nothing.
        auto& ids = hit->GridItemIds;
        std::size_t before = _idsInTarget.size();
        std::ranges::copy_if(ids, std::back_inserter(_idsInTarget), [this](auto id) { return ComesToTarget(id); });
        if (_idsInTarget.size() > before)
            _targetIds.insert(_targetIds.end(), ids.begin(), ids.end());
    }
    _isReady = _targetIds.empty();
    if (!_isReady)
        _context->GridItemExecutionStarting.Add(this, &TargetHold::OnStarting);
}

TargetHold::~TargetHold()
{
    _context->GridItemExecutionStarting.Remove(this, &TargetHold::OnStarting);
}

// An item that moves there in this shot is shot at before it has arrived.
bool TargetHold::ComesToTarget(GridItemId id) const
{
    auto moves = [&](const GridItemIdList& ids, const std::vector<Vec2Int>& cells)
    {
        // The two lists run in parallel. With ids 7 and 9 and cells (0,1) and (2,3), item 9 is at
        // index 1, so it moves to (2,3).
        auto moved = std::ranges::find(ids, id);
        return moved != ids.end() && cells[moved - ids.begin()] == _target;
    };
    if (_bubbleViewsRepository.TryGetCoordinate(id) == _target)
        return true;
    return std::ranges::any_of(_context->Actions,
                               [&](auto& action)
                               {
                                   if (auto* each = dynamic_cast<const RelocateBubbleActionVo*>(action.get()))
                                       return moves(each->GridItemIds, each->NewGridCoordinates);
                                   auto* group = dynamic_cast<const RelocateGroupActionVo*>(action.get());
                                   return group && moves(group->GridItemIds, group->NewCoordinates);
                               });
}

// It is told before the item's locks are asked for, so this one is held too. What leaves the cell for the item that is
// meant, and that one's own way there, are no hits yet: its pop can't begin before.
void TargetHold::OnStarting(GridItemId id, const IBubbleActionExecutor& executor, BubbleActionsExecutionContext&)
{
    bool isMoving =
        executor.ActionType() == BubbleActionType::Relocate || executor.ActionType() == BubbleActionType::RelocateGroup;
    auto isThere = [this](GridItemId id) { return _bubbleViewsRepository.TryGetCoordinate(id) == _target; };
    // An item that isn't in _idsInTarget counts too while it shares the cell with one that is.
    bool isMeant =
        std::ranges::count(_idsInTarget, id) > 0 || (isThere(id) && std::ranges::any_of(_idsInTarget, isThere));
    if (_isReady || isMoving || !isMeant)
        return;
    // The lock comes before the flag, so a waiter that sees it ready finds the items held. Later
    // starts return above, so the lock is taken once.
    _lock.emplace(_context->LockGridItemExecution(_targetIds, "TargetHold"));
    _isReady = true;
}

Task<> TargetHold::WaitTargetReadyAsync()
{
    auto token = _context->CancellationToken();
    if (!_isReady)
        co_await WaitForMomentAsync([this] { return _isReady; }, token);
    token.ThrowIfCancelled();
}

std::vector<IBubbleView*> TargetHold::FindTargets() const
{
    auto views = _bubbleViewsRepository.Get(_target);
    // Bystanders in the cell that aren't in _targetIds are left out.
    std::erase_if(views, [this](auto* view) { return std::ranges::count(_targetIds, view->Id()) == 0; });
    if (views.empty()) // they have moved away
        for (GridItemId id : _idsInTarget)
            if (auto* view = _bubbleViewsRepository.Get(id))
                views.push_back(view);
    return views;
}
}
