/*
 * Works out points item by item and writes them into a map that the caller owns; the score itself
 * isn't touched. For a shot, it notes which items change their type, then lets booster hits, pops
 * and drops fill the map in turn, each leaving alone what is already there. Types and cells are
 * read from the live views, so these must still exist at the time of the call.
 */
#include "round/score/score_calculator.h"

#include "actions/context_queries.h"
#include "engine/base/log.h"

namespace velmora
{
namespace
{
ActionList ActionsOfTypes(const ActionList& actions, std::initializer_list<BubbleActionType> types)
{
    return GetActionsWhere(actions, [&](auto& action) { return std::ranges::count(types, action.ActionType) > 0; });
}

ActionList PopActions(const ActionList& actions)
{
    return ActionsOfTypes(actions, {BubbleActionType::Pop, BubbleActionType::SequentialPop});
}

// Of several changes of one item the last one counts.
template <class T>
void NoteChanges(const BubblesActionVo& action, OrderedMap<GridItemId, GridItemType>& types)
{
    // The cast is unchecked, so T has to fit the action's type. Ids and new types are parallel
    // lists, matched by index.
    auto& change = static_cast<const T&>(action);
    for (std::size_t i = 0; i < change.GridItemIds.size(); i++)
        types[change.GridItemIds[i]] = change.ChangeToGridItemTypes[i];
}

bool IsBlocking(GridItemType type)
{
    return GridItemTypes::Blockers.Contains(type) || GridItemTypes::Coverings.Contains(type);
}
}

void ScoreCalculator::Calculate(const ActionList& actions, int shotsWithMatchCount, Scores& result)
{
    // Changes of the shot before must not leak into this one. CalculateFallingActions called by
    // itself later still sees those noted here.
    _changedGridItemTypeMappings.clear();
    for (auto& action : actions)
        if (action->ActionType == BubbleActionType::ChangeGridItemType)
            NoteChanges<ChangeGridItemTypeActionVo>(*action, _changedGridItemTypeMappings);
        else if (action->ActionType == BubbleActionType::PaintAndChangeGridItemType)
            NoteChanges<PaintAndChangeGridItemTypeActionVo>(*action, _changedGridItemTypeMappings);

    // The order sets the price: an item hit by the booster keeps that value, though it is among
    // the pops, too.
    CalculateBoostersActions(actions, result);
    CalculatePopActions(PopActions(actions), shotsWithMatchCount, result);
    CalculateFallingActions(ActionsOfTypes(actions, {BubbleActionType::Fall}), result);
}

void ScoreCalculator::CalculateBoostersActions(const ActionList& actions, Scores& result) const
{
    if (actions.empty())
        return;
    // Without a Trigger action the first action stands in. The first id that triggered it is taken
    // for the shot bubble.
    auto trigger = std::ranges::find(actions, BubbleActionType::Trigger, &BubblesActionVo::ActionType);
    auto& triggered = (trigger == actions.end() ? actions.front() : *trigger)->TriggeredGridItemIds;
    auto* shot = triggered.empty() ? nullptr : _views.Get(triggered.front());
    if (!shot || !GridItemTypes::Boosters.Contains(shot->Type()))
        return;
    // The 0 takes the booster's place in the map, so the pops and drops that follow bring nothing
    // for it.
    result.TryAdd(shot->Id(), 0);
    // One that came out of the shooter by itself pops like any bubble.
    if (GridItemTypes::PayableBoosters.Contains(shot->Type()) &&
        _generated.GetCreationRootCause(shot->Id()) != GridItemCreationType::Inventory)
        return;

    int points = shot->Type() == GridItemType::ChargeableBooster ? _points.BubblePopTriggeredByChargeableBoosterPoints
                                                                 : _points.BubblePopTriggeredByBoosterPoints;
    // What pops in the same shot without being triggered by the booster is left to
    // CalculatePopActions.
    for (auto& [id, type] : GetGridItems(GetActionsTriggeredBy(PopActions(actions), shot->Id())))
        if (!GridItemTypes::Coverings.Contains(type))
            result.TryAdd(id, points);
}

void ScoreCalculator::CalculatePopActions(const ActionList& actions, int shotsWithMatchCount, Scores& result) const
{
    for (auto& [id, now] : GetGridItems(actions))
    {
        auto type = TypeAfterShot(id, now);
        if (GridItemTypes::Coverings.Contains(type))
            continue;
        int points = GridItemTypes::Helpers.Contains(type)    ? _points.HelperPopPoints
                     : GridItemTypes::Blockers.Contains(type) ? _points.BlockerPopPoints
                                                              : _points.BubblePopPoints;
        // At 10 points, a bubble in the third popping shot in a row brings 30. With a count of 0
        // it brings 0 but still has its entry, so it isn't paid as a drop either.
        result.TryAdd(id, points * shotsWithMatchCount);
    }
}

// A cell counts once, however many of its items drop.
void ScoreCalculator::CalculateFallingActions(const ActionList& actions, Scores& result) const
{
    auto dropped = GetGridItems(actions);
    for (auto& [id, now] : dropped)
    {
        auto cell = _views.Get(_views.GetCoordinate(id));
        // This also leaves out a cell in which something pops or is hit by the booster.
        if (std::ranges::any_of(cell, [&](auto* view) { return result.Contains(view->Id()); }))
            continue;
        int points = _points.BubbleDropPoints;
        for (auto* view : cell)
        {
            auto type = TypeAfterShot(view->Id(), view->Type());
            // Items that stay behind don't change the price, except a cloud. A bubble that drops
            // with its covering brings 100 instead of 50 at the default values, under the id that
            // is reached first.
            if (type != GridItemType::Cloud && !dropped.Contains(view->Id()))
                continue;
            if (GridItemTypes::Helpers.Contains(type))
                points = _points.HelperDropPoints;
            else if (IsBlocking(type))
                points = _points.BlockerDropPoints;
        }
        result.Add(id, points);
    }
}

void ScoreCalculator::Calculate(const std::vector<BubbleViewsRepository::Cell>& storage, Scores& result) const
{
    for (auto& cell : storage)
    {
        if (cell.Views.size() == 1 && cell.Views.front()->Type() == GridItemType::Ceiling)
            continue;
        int points = _points.BubbleLeftOnGridPoints;
        for (auto* view : cell.Views)
            if (GridItemTypes::Helpers.Contains(view->Type()))
                points = _points.HelperLeftOnGridPoints;
            else if (IsBlocking(view->Type()))
                points = _points.BlockerLeftOnGridPoints;
        // Needs at least one view in the cell. Unlike the methods for a shot, this overwrites an
        // entry that is already there.
        result[cell.Views.front()->Id()] = points;
    }
}

ScoreCalculator::Types ScoreCalculator::GetGridItems(const ActionList& actions) const
{
    Types items;
    // An id without a view is logged and left out, so each entry in the result has a type.
    for (GridItemId id : GetGridItemIds(actions))
        if (auto* view = _views.Get(id))
            items.Add(id, view->Type());
        else
            LogError("Can't find gridItem, gridItemId=\"{}\"", ToString(id));
    return items;
}

GridItemType ScoreCalculator::TypeAfterShot(GridItemId id, GridItemType type) const
{
    auto* changed = _changedGridItemTypeMappings.Find(id);
    return changed ? *changed : type;
}
}
