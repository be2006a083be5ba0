/*
 * Carries out a shot's actions on the grid in one go. ExecuteAsync takes the whole list through
 * five steps, and each step picks out its actions by their class or type and passes over the rest.
 * Bubbles are looked up by id in the repository, where an earlier step may have removed them, so a
 * missing view is skipped. Events are told before the first step and after the last, and only a
 * lead-up is awaited in between.
 */
#include "tools/simulator/scene/instant_actions_executor.h"

#include "actions/context_queries.h"
#include "engine/events/tell.h"
#include "engine/scene/scene_object.h"
#include "engine/tasks/waits.h"
#include "grid/grid_item_type_to_colors.h"
#include "round/characters/diz/diz_character_throw_grid_item_action_vo.h"

#include <algorithm>

namespace velmora::BubbleSimulator
{
Task<> BubbleActionsExecutor::ExecuteAsync(ActionList actions, CancellationToken token, CancellationToken asyncToken)
{
    // The tokens are only handed on in the context; the steps don't look at them.
    auto context = std::make_shared<BubbleActionsExecutionContext>(std::move(actions), token, asyncToken);
    Tell("A shot's actions begin", ExecutionStarting, *context);
    // Every action is announced before the first step, while the grid is still untouched by any of
    // them.
    for (auto& action : context->Actions)
        Tell("An action begins", ActionExecutionStarting, *action);
    // What changes may pop afterwards, and what is new takes the room of what has gone.
    for (auto step : {&BubbleActionsExecutor::Change, &BubbleActionsExecutor::Remove, &BubbleActionsExecutor::Relocate,
                      &BubbleActionsExecutor::Add, &BubbleActionsExecutor::Throw})
        for (auto& action : context->Actions)
            (this->*step)(*action);
    // The steps go across the actions: the first action may still add bubbles after the last one
    // has removed some. So none is over before all steps are.
    for (auto& action : context->Actions)
        Tell("An action is over", ActionExecutionCompleted, *action);
    auto of = [&](BubbleActionType type)
    { return GetActionsWhere(context->Actions, [=](auto& action) { return action.ActionType == type; }); };
    // A lead-up action only sets this off. What is handed over are the ids from the Fall actions.
    if (_leadUp && !of(BubbleActionType::LeadUp).empty())
        co_await _leadUp->ExecuteAsync(GetGridItemIds(of(BubbleActionType::Fall)));
    Tell("A shot's actions are over", SyncExecutionCompleted, *context);
}

void BubbleActionsExecutor::Change(const BubblesActionVo& action)
{
    // The first two kinds carry a new type for each bubble. The third carries colors, and the new
    // type is worked out from the bubble's present one.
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
    // The types set the length, so there must be at least as many ids. With three ids and two
    // types the third bubble stays as it is.
    for (std::size_t i = 0; i < types.size(); i++)
        if (auto* view = _views.Get(ids[i]))
            view->ChangeGridItemType(types[i]);
}

void BubbleActionsExecutor::Remove(const BubblesActionVo& action)
{
    // A fall takes its bubbles whatever the config says; other actions do so only if the config
    // counts their type as destroying.
    bool falls = action.ActionType == BubbleActionType::Fall;
    if (!falls && !_destroyable.IsDestroyable(action.ActionType))
        return;
    for (GridItemId id : action.GridItemIds)
        if (auto* view = _views.Get(id))
        {
            if (!falls) // else what it would bring is lost
                Use(view->Type());
            // Comes after Use, which needs the type of a view that is still there.
            view->Pop(true, falls);
        }
}

void BubbleActionsExecutor::Use(GridItemType type)
{
    // The lock is released at once, since no animation has to end before the added shots count.
    if (GridItemTypes::AddShots.Contains(type))
        _level.AddMovesWithLock(AddShotsConfig::GetShots(type))->Dispose();
    // Without Reze in the level the potion just pops.
    if (type == GridItemType::FrostPotion && HasCharacter(_characters, CharacterId::Reze))
        Forget(FrostAsync());
}

// The cheese gets to him when the shot is over: it counts for the next ones.
Task<> BubbleActionsExecutor::FrostAsync()
{
    co_await NextFrame();
    // The skill is stopped in all characters, not only in Reze, whose presence was asked for in
    // Use.
    for (auto* character : _characters)
        character->DeactivateSkill(LevelCharacterSkill::SpreadBubbles);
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
    // If two bubbles swap cells and each were moved in turn, the first would enter a cell that the
    // second still holds. The pointers are kept here because the repository no longer knows the
    // views in the meantime.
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
    // A cell may come with several types, which are placed there one after another in the
    // payload's order.
    if (auto* add = dynamic_cast<const AddGridItemActionVo*>(&action))
        for (auto& [cell, types] : add->Payload)
            for (GridItemType type : types)
                _spawner.CreateAndPlaceBubble(cell, type);
}

// What Diz throws lies where the bubble lay that it hits.
void BubbleActionsExecutor::Throw(const BubblesActionVo& action)
{
    auto* thrown = dynamic_cast<const DizCharacterThrowGridItemActionVo*>(&action);
    if (!thrown)
        return;
    // Three lists run side by side: the new items, their cells and the ids of the bubbles hit. The
    // last two must be at least as long as the first.
    for (std::size_t i = 0; i < thrown->ReplaceToGridItems.size(); i++)
    {
        auto item = thrown->ReplaceToGridItems[i];
        auto cell = thrown->ReplaceOnCoordinates[i];
        auto stack = _views.Get(cell);
        auto hit = std::ranges::find(stack, action.GridItemIds[i], &IBubbleView::Id);
        // The new bubble takes the index of the one it hits: the third in the stack gives 2. If
        // that one is no longer in the cell, the index is 0.
        _spawner.CreateAndInsertBubble(cell, item.Type, item.Id,
                                       hit == stack.end() ? 0 : static_cast<int>(hit - stack.begin()));
        // Popped only now, because its index had to be read while it still lay in the stack.
        if (auto* view = _views.Get(action.GridItemIds[i]))
            view->Pop(true, false);
    }
    // Asked once for each throwing action, however many items it threw, and not waited for.
    if (_diz && _diz->Progress() >= 1)
        Forget(_diz->ConsumeAsync());
}
}
