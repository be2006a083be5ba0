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
        if (std::ranges::any_of(hit->GridItemIds, [this](GridItemId id) { return ComesToTarget(id); }))
            _targetIds.insert(_targetIds.end(), hit->GridItemIds.begin(), hit->GridItemIds.end());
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

// It is told before the item's locks are asked for, so this one is held too.
void TargetHold::OnStarting(GridItemId id, const IBubbleActionExecutor&, BubbleActionsExecutionContext&)
{
    if (_isReady || _bubbleViewsRepository.TryGetCoordinate(id) != _target)
        return;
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
    std::erase_if(views, [this](auto* view) { return std::ranges::count(_targetIds, view->Id()) == 0; });
    return views;
}
}
