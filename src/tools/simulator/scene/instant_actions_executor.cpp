#include "tools/simulator/scene/instant_actions_executor.h"

#include "actions/context_queries.h"
#include "engine/events/tell.h"
#include "engine/scene/scene_object.h"
#include "grid/grid_item_type_to_colors.h"

namespace velmora::BubbleSimulator
{
Task<> BubbleActionsExecutor::ExecuteAsync(ActionList actions, CancellationToken token, CancellationToken asyncToken)
{
    auto context = std::make_shared<BubbleActionsExecutionContext>(std::move(actions), token, asyncToken);
    Tell("A shot's actions begin", ExecutionStarting, *context);
    // What changes may pop afterwards, and what is new takes the room of what has gone.
    for (auto step : {&BubbleActionsExecutor::Change, &BubbleActionsExecutor::Remove, &BubbleActionsExecutor::Relocate,
                      &BubbleActionsExecutor::Add})
        for (auto& action : context->Actions)
            (this->*step)(*action);
    auto of = [&](BubbleActionType type)
    { return GetActionsWhere(context->Actions, [=](auto& action) { return action.ActionType == type; }); };
    if (_leadUp && !of(BubbleActionType::LeadUp).empty())
        co_await _leadUp->ExecuteAsync(GetGridItemIds(of(BubbleActionType::Fall)));
    Tell("A shot's actions are over", SyncExecutionCompleted, *context);
}

void BubbleActionsExecutor::Change(const BubblesActionVo& action)
{
    if (auto* change = dynamic_cast<const ChangeGridItemTypeActionVo*>(&action))
        ChangeType(change->GridItemIds, change->ChangeToGridItemTypes);
    else if (auto* paint = dynamic_cast<const PaintAndChangeGridItemTypeActionVo*>(&action))
        ChangeType(paint->GridItemIds, paint->ChangeToGridItemTypes);
    else if (auto* color = dynamic_cast<const ChangeColorActionVo*>(&action))
        for (GridItemId id : color->GridItemIds)
            if (auto* view = _views.Get(id))
                view->ChangeGridItemType(GridItemTypeToColors::Recolor(view->Type(), color->ChangeToGridItemColors));
}

void BubbleActionsExecutor::ChangeType(const GridItemIdList& ids, const std::vector<GridItemType>& types)
{
    for (std::size_t i = 0; i < types.size(); i++)
        if (auto* view = _views.Get(ids[i]))
            view->ChangeGridItemType(types[i]);
}

void BubbleActionsExecutor::Remove(const BubblesActionVo& action)
{
    bool falls = action.ActionType == BubbleActionType::Fall;
    if (!falls && !_destroyable.IsDestroyable(action.ActionType))
        return;
    for (GridItemId id : action.GridItemIds)
        if (auto* view = _views.Get(id))
        {
            // Shots that fall are lost.
            if (!falls && GridItemTypes::AddShots.Contains(view->Type()))
                _level.AddMovesWithLock(AddShotsConfig::GetShots(view->Type()))->Dispose();
            view->Pop(true, falls);
        }
}

void BubbleActionsExecutor::Relocate(const BubblesActionVo& action)
{
    if (auto* relocate = dynamic_cast<const RelocateBubbleActionVo*>(&action))
        Move(relocate->GridItemIds, relocate->NewGridCoordinates);
    else if (auto* group = dynamic_cast<const RelocateGroupActionVo*>(&action))
        Move(group->GridItemIds, group->NewCoordinates);
}

// All leave before the first arrives: they may change places.
void BubbleActionsExecutor::Move(const GridItemIdList& ids, const std::vector<Vec2Int>& cells)
{
    std::vector<std::pair<IBubbleView*, Vec2Int>> moving;
    for (std::size_t i = 0; i < cells.size(); i++)
        if (auto* view = _views.Get(ids[i]))
        {
            _views.Remove(ids[i]);
            moving.emplace_back(view, cells[i]);
        }
    for (auto [view, cell] : moving)
    {
        view->Object().SetLocalPosition(_positions.LocalPositionFromGridCoordinates(cell));
        _views.Add(*view, cell);
    }
}

void BubbleActionsExecutor::Add(const BubblesActionVo& action)
{
    if (auto* add = dynamic_cast<const AddGridItemActionVo*>(&action))
        for (auto& [cell, types] : add->Payload)
            for (GridItemType type : types)
                _spawner.CreateAndPlaceBubble(cell, type);
}
}
