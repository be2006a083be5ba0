#include "actions/context_queries.h"

#include <algorithm>
#include <iterator>
#include <ranges>

namespace velmora
{
namespace
{
bool HoldsAny(const GridItemIdList& ids, const GridItemIdSet& wanted)
{
    return std::ranges::any_of(ids, [&](GridItemId id) { return wanted.Contains(id); });
}

GridItemIdList Without(const GridItemIdList& ids, const GridItemIdSet& unwanted)
{
    GridItemIdList remaining;
    std::ranges::copy_if(ids, std::back_inserter(remaining), [&](GridItemId id) { return !unwanted.Contains(id); });
    return remaining;
}

std::shared_ptr<BubblesActionVo> WithIds(const BubblesActionVo& action, GridItemIdList ids)
{
    if (action.ActionType == BubbleActionType::SequentialPop)
        return std::make_shared<SequentialPopBubbleActionVo>(action.TriggeredGridItemIds, std::move(ids));
    if (action.ActionType == BubbleActionType::Uncover)
        return std::make_shared<UncoverGridItemActionVo>(action.TriggeredGridItemIds, std::move(ids));
    auto pop = std::make_shared<PopBubbleActionVo>(action.TriggeredGridItemIds, std::move(ids));
    pop->DestroySilently = static_cast<const PopBubbleActionVo&>(action).DestroySilently;
    return pop;
}

// `around` lists the items that a covering hears of: those of its cell, or those beside it.
template <class Around>
ActionsOf<UncoverGridItemActionVo> UncoverActions(const BubblesActionsAnalyzeContext& context, const GridItemIdSet& ids,
                                                  const UncoverBubblesConfig& config, Around around)
{
    ActionsOf<UncoverGridItemActionVo> actions;
    auto known = GetGridItemIds(context.AnyOrderActions(BubbleActionType::Uncover));
    auto all = context.Actions();
    for (GridItemId id : ids)
        for (auto& covering : around(id))
        {
            if (!config.IsUncover(covering.Type) || !known.Add(covering.Id))
                continue;
            GridItemIdSet triggered;
            for (auto& item : around(covering.Id))
                if (ids.Contains(item.Id))
                    triggered.Add(item.Id);
            // When all of them leave only because the covering does, that is no reason for it to go.
            if (auto causes = WithoutWaiting(all, covering.Id, std::move(triggered)); !causes.empty())
                all.push_back(
                    actions.emplace_back(std::make_shared<UncoverGridItemActionVo>(std::move(causes), covering.Id)));
        }
    return actions;
}
}

GridItemIdList WithoutWaiting(const ActionList& actions, GridItemId id, GridItemIdSet triggered)
{
    auto holds = [](auto& action, GridItemId item) { return std::ranges::count(action->GridItemIds, item) > 0; };
    GridItemIdSet waiting{id};
    auto waits = [&](auto& action) { return HoldsAny(action->TriggeredGridItemIds, waiting); };
    for (int known = 0; known < waiting.size();)
    {
        known = waiting.size();
        for (auto& action : actions | std::views::filter(waits))
            for (GridItemId item : action->GridItemIds)
                if (std::ranges::all_of(actions, [&](auto& other) { return !holds(other, item) || waits(other); }))
                    waiting.Add(item);
    }
    for (int i = 0; i < triggered.size(); i++)
        if (waiting.Contains(triggered[i]))
            for (auto& action : actions)
                if (holds(action, triggered[i]))
                    triggered.AddAll(action->TriggeredGridItemIds);
    return Without({triggered.begin(), triggered.end()}, waiting);
}

ActionList GetActionsTriggeredBy(const ActionList& actions, GridItemId id)
{
    return GetActionsWhere(actions,
                           [&](auto& action)
                           {
                               auto& triggered = action.TriggeredGridItemIds;
                               return !triggered.empty() && std::ranges::count(triggered, id) == std::ssize(triggered);
                           });
}

ActionList GetMatchedActions(const BubblesActionsAnalyzeContext& context)
{
    return GetActionsWhere(context, [](auto& action) { return action.IsMatch; });
}

GridItemIdSet GetMatchedGridItemIds(const BubblesActionsAnalyzeContext& context)
{
    return GetGridItemIds(GetMatchedActions(context));
}

bool IsDestroySilently(const BubblesActionVo& action)
{
    return action.ActionType == BubbleActionType::Pop && static_cast<const PopBubbleActionVo&>(action).DestroySilently;
}

ActionList GetDestroyableActions(const BubblesActionsAnalyzeContext& context, const DestroyableBubblesConfig& config,
                                 bool includeSilent)
{
    return GetActionsWhere(
        context, [&](auto& action)
        { return config.IsDestroyable(action.ActionType) && (includeSilent || !IsDestroySilently(action)); });
}

GridItemList GetDestroyedGridItems(const BubblesActionsAnalyzeContext& context, const DestroyableBubblesConfig& config,
                                   const GridItemTypeSet& types)
{
    GridItemList destroyed;
    for (auto& item : GetGridItems(GetGridItemIds(GetDestroyableActions(context, config, false)), context))
        if (types.Contains(item.Type))
            destroyed.Add(item);
    return destroyed;
}

GridItemIdSet GetGridItemIdsWillBeRemovedFromRepository(const BubblesActionsAnalyzeContext& context,
                                                        const DestroyableBubblesConfig& config, bool includeSilent)
{
    auto ids = GetGridItemIds(GetDestroyableActions(context, config, includeSilent));
    ids.AddAll(GetGridItemIds(GetFallingActions(context)));
    ids.AddAll(GetRelocatingActionsIds(context));
    return ids;
}

void RemoveFromAction(BubblesActionsAnalyzeContext& context, std::shared_ptr<BubblesActionVo> action,
                      const GridItemIdSet& ids)
{
    bool isSequential = action->ActionType == BubbleActionType::SequentialPop;
    bool isPop = action->ActionType == BubbleActionType::Pop;
    if (!isSequential && !isPop && action->ActionType != BubbleActionType::Uncover)
        return;

    auto remaining = Without(action->GridItemIds, ids);
    if (!isSequential && remaining.size() == action->GridItemIds.size())
        return;
    auto owners = context.GetActionOwnerKeys(action);
    for (auto* owner : owners)
        context.RemoveActionFromActionOwners(owner, action);
    if (!isSequential && remaining.empty())
        return;

    if (isSequential)
        remaining = GridItemIdSet(remaining);
    auto trimmed = WithIds(*action, remaining);
    trimmed->SetOrder(action->Order());
    trimmed->IsMatch = action->IsMatch;
    trimmed->IsTriggeredByProjectile = action->IsTriggeredByProjectile;
    context.ReplaceAction(action, trimmed);
    for (auto* owner : owners)
        context.AddActionOwnerActions(owner, trimmed);
    if (isPop)
        context.HandleGridItemIds(remaining);
}

void RemoveFromFallingActions(BubblesActionsAnalyzeContext& context, const GridItemIdSet& ids)
{
    for (auto& action : ActionList(context.Actions()) | std::views::reverse)
    {
        if (action->ActionType != BubbleActionType::Fall || !HoldsAny(action->GridItemIds, ids))
            continue;
        context.RemoveAction(action);
        if (auto remaining = Without(action->GridItemIds, ids); !remaining.empty())
            context.AddAction(std::make_shared<FallBubbleActionVo>(action->TriggeredGridItemIds, std::move(remaining)));
    }
}

void RemoveTriggeredGridItemIdsFromFallingActions(BubblesActionsAnalyzeContext& context, const GridItemIdSet& ids)
{
    for (auto& action : ActionList(context.Actions()) | std::views::reverse)
    {
        if (action->ActionType != BubbleActionType::Fall || !HoldsAny(action->TriggeredGridItemIds, ids))
            continue;
        context.RemoveAction(action);
        context.AddAction(
            std::make_shared<FallBubbleActionVo>(Without(action->TriggeredGridItemIds, ids), action->GridItemIds));
    }
}

ActionsOf<RelocateBubbleActionVo> GetRelocatingActions(const BubblesActionsAnalyzeContext& context)
{
    auto actions = GetActions<RelocateBubbleActionVo>(context, BubbleActionType::Relocate);
    for (auto& group : GetActions<RelocateGroupActionVo>(context, BubbleActionType::RelocateGroup))
        actions.push_back(group->ToRelocate());
    return actions;
}

GridItemIdList GetRelocatingActionsIds(const BubblesActionsAnalyzeContext& context)
{
    GridItemIdList ids;
    for (auto& action : context.Actions())
        if (action->Order() <= context.Order() &&
            (action->ActionType == BubbleActionType::Relocate || action->ActionType == BubbleActionType::RelocateGroup))
            ids.insert(ids.end(), action->GridItemIds.begin(), action->GridItemIds.end());
    return ids;
}

std::vector<Vec2Int> GetRelocatingActionsCoordinates(const BubblesActionsAnalyzeContext& context)
{
    std::vector<Vec2Int> coordinates;
    for (auto& action : GetRelocatingActions(context))
        coordinates.insert(coordinates.end(), action->NewGridCoordinates.begin(), action->NewGridCoordinates.end());
    return coordinates;
}

OrderedMap<GridItemId, Vec2Int> GetRelocateGridItemsMapping(const ActionsOf<RelocateBubbleActionVo>& actions)
{
    OrderedMap<GridItemId, Vec2Int> mapping;
    for (auto& action : actions)
        for (std::size_t i = 0; i < action->GridItemIds.size(); i++)
            mapping.Add(action->GridItemIds[i], action->NewGridCoordinates[i]);
    return mapping;
}

void RemoveFromRelocateActions(BubblesActionsAnalyzeContext& context, const GridItemIdSet& ids)
{
    for (auto& action :
         As<RelocateBubbleActionVo>(context.AnyOrderActions(BubbleActionType::Relocate)) | std::views::reverse)
    {
        auto remaining = Without(action->GridItemIds, ids);
        if (remaining.size() == action->GridItemIds.size())
            continue;
        context.RemoveAction(action);
        if (remaining.empty())
            continue;
        std::vector<Vec2Int> coordinates;
        for (GridItemId id : remaining)
            coordinates.push_back(
                action->NewGridCoordinates[std::ranges::find(action->GridItemIds, id) - action->GridItemIds.begin()]);
        context.AddAction(std::make_shared<RelocateBubbleActionVo>(action->TriggeredGridItemIds, std::move(remaining),
                                                                   std::move(coordinates)));
    }
}

bool HasInUncoverActions(const BubblesActionsAnalyzeContext& context, GridItemId id)
{
    return std::ranges::any_of(context.AnyOrderActions(BubbleActionType::Uncover),
                               [&](auto& action) { return std::ranges::count(action->GridItemIds, id) > 0; });
}

ActionsOf<UncoverGridItemActionVo> GetUncoverActionsForActingGridItems(const BubblesActionsAnalyzeContext& context,
                                                                       const GridItemIdSet& ids,
                                                                       const UncoverBubblesConfig& config)
{
    return UncoverActions(context, ids, config,
                          [&](GridItemId id) { return context.GameFieldRepository().GetSameCoordinateGridItems(id); });
}

ActionsOf<UncoverGridItemActionVo> GetUncoverNeighborsActions(const BubblesActionsAnalyzeContext& context,
                                                              const GridItemIdSet& ids,
                                                              const UncoverBubblesConfig& config)
{
    return UncoverActions(context, ids, config,
                          [&](GridItemId id) { return context.GameFieldRepository().GetNeighborGridItems(id); });
}
}
