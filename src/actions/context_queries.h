#pragma once

#include "actions/bubbles_actions_analyze_context.h"
#include "actions/destroyable_bubbles_config.h"
#include "actions/uncover_bubbles_config.h"
#include "grid/grid_item_types.h"

#include <algorithm>
#include <utility>

// What a rule asks of the context: who is going to pop, fall, move or change, and what is left then. Unless a name
// says otherwise, only the actions current at the context's step count. A const ActionList& is the context's own
// list, see there.
namespace velmora
{
// --- Actions by type. The type must be the one of the class.

inline const ActionList& GetActions(const BubblesActionsAnalyzeContext& context, BubbleActionType type)
{
    return context.CurrentOrderActions(type);
}

template <class T>
ActionsOf<T> As(const ActionList& actions)
{
    ActionsOf<T> typed;
    typed.reserve(actions.size());
    for (auto& action : actions)
        typed.push_back(std::static_pointer_cast<T>(action));
    return typed;
}
template <class T>
ActionsOf<T> GetActions(const BubblesActionsAnalyzeContext& context, BubbleActionType type)
{
    return As<T>(context.CurrentOrderActions(type));
}
template <class T>
ActionsOf<T> GetAllActions(const BubblesActionsAnalyzeContext& context, BubbleActionType type)
{
    return As<T>(context.AnyOrderActions(type));
}

// The actions that pass the test, of a list or of all that are current, in the order in which they were recorded.
template <class IsWanted>
ActionList GetActionsWhere(const ActionList& actions, IsWanted isWanted)
{
    ActionList wanted;
    for (auto& action : actions)
        if (isWanted(*action))
            wanted.push_back(action);
    return wanted;
}
template <class IsWanted>
ActionList GetActionsWhere(const BubblesActionsAnalyzeContext& context, IsWanted isWanted)
{
    return GetActionsWhere(context.Actions(),
                           [&](auto& action) { return action.Order() <= context.Order() && isWanted(action); });
}

inline bool HasAnyActionWithCurrentOrder(const BubblesActionsAnalyzeContext& context, BubbleActionType type)
{
    return !context.CurrentOrderActions(type).empty();
}
inline bool HasAnyActionWithAnyOrder(const BubblesActionsAnalyzeContext& context, BubbleActionType type)
{
    return !context.AnyOrderActions(type).empty();
}

// --- What the actions are about.

// The items of all the actions, each once.
template <class T>
GridItemIdSet GetGridItemIds(const ActionsOf<T>& actions)
{
    GridItemIdSet ids;
    for (auto& action : actions)
        ids.AddAll(action->GridItemIds);
    return ids;
}
// The items with these ids as the grid has them now.
template <class Ids>
GridItemList GetGridItems(const Ids& ids, const BubblesActionsAnalyzeContext& context)
{
    GridItemList items;
    for (GridItemId id : ids)
        items.Add(context.GameFieldRepository().Get(id));
    return items;
}
// Those that this item alone set off.
ActionList GetActionsTriggeredBy(const ActionList& actions, GridItemId id);
// For something that is to happen to `id`: who itself waits for `id`, because it hangs on it, can't be among
// those that set it off. What else that one waits for takes its place.
GridItemIdList WithoutWaiting(const ActionList& actions, GridItemId id, GridItemIdSet triggered);

// --- Triggers, matches, destruction.

inline const ActionList& GetTriggeredActions(const BubblesActionsAnalyzeContext& context)
{
    return GetActions(context, BubbleActionType::Trigger);
}
// What the shot touched.
inline GridItemIdSet GetTriggeredGridItemIds(const BubblesActionsAnalyzeContext& context)
{
    return GetGridItemIds(GetTriggeredActions(context));
}
// The field as a shot acts on it: through clouds and the like, on what lies below.
inline BubblesGameFieldRepository GetInteractionField(const BubblesActionsAnalyzeContext& context)
{
    return context.GameFieldRepository().DecorateAsExcept(GridItemTypes::InteractionTransparentTypes);
}
ActionList GetMatchedActions(const BubblesActionsAnalyzeContext& context);
GridItemIdSet GetMatchedGridItemIds(const BubblesActionsAnalyzeContext& context);

bool IsDestroySilently(const BubblesActionVo& action);
ActionList GetDestroyableActions(const BubblesActionsAnalyzeContext& context, const DestroyableBubblesConfig& config,
                                 bool includeSilent);
// The items of these types that are destroyed with a show of their own.
GridItemList GetDestroyedGridItems(const BubblesActionsAnalyzeContext& context, const DestroyableBubblesConfig& config,
                                   const GridItemTypeSet& types);
// Who will have left its cell after this step: destroyed, fallen or moved.
GridItemIdSet GetGridItemIdsWillBeRemovedFromRepository(const BubblesActionsAnalyzeContext& context,
                                                        const DestroyableBubblesConfig& config, bool includeSilent);

// Takes ids out of an action that destroys; other actions stay as they are. A pop or uncover that would lose all its
// ids stays whole.
void RemoveFromAction(BubblesActionsAnalyzeContext& context, std::shared_ptr<BubblesActionVo> action,
                      const GridItemIdSet& ids);

// --- Falling.

inline const ActionList& GetFallingActions(const BubblesActionsAnalyzeContext& context)
{
    return GetActions(context, BubbleActionType::Fall);
}
void RemoveFromFallingActions(BubblesActionsAnalyzeContext& context, const GridItemIdSet& ids);
void RemoveTriggeredGridItemIdsFromFallingActions(BubblesActionsAnalyzeContext& context, const GridItemIdSet& ids);

// --- Moving to another cell.

// A moved group too, as a move item by item.
ActionsOf<RelocateBubbleActionVo> GetRelocatingActions(const BubblesActionsAnalyzeContext& context);
GridItemIdList GetRelocatingActionsIds(const BubblesActionsAnalyzeContext& context);
std::vector<Vec2Int> GetRelocatingActionsCoordinates(const BubblesActionsAnalyzeContext& context);
// Who moves where. Nobody may move twice.
OrderedMap<GridItemId, Vec2Int> GetRelocateGridItemsMapping(const ActionsOf<RelocateBubbleActionVo>& actions);
void RemoveFromRelocateActions(BubblesActionsAnalyzeContext& context, const GridItemIdSet& ids);

// --- Changing type.

using TypeMapping = OrderedMap<GridItemId, GridItemType>;

inline ActionsOf<ChangeGridItemTypeActionVo> GetChangeGridItemTypeActions(const BubblesActionsAnalyzeContext& context)
{
    return GetActions<ChangeGridItemTypeActionVo>(context, BubbleActionType::ChangeGridItemType);
}
inline ActionsOf<ChangeGridItemTypeActionVo>
GetAllChangeGridItemTypeActions(const BubblesActionsAnalyzeContext& context)
{
    return GetAllActions<ChangeGridItemTypeActionVo>(context, BubbleActionType::ChangeGridItemType);
}
inline ActionsOf<PaintAndChangeGridItemTypeActionVo>
GetPaintAndChangeGridItemTypeActions(const BubblesActionsAnalyzeContext& context)
{
    return GetActions<PaintAndChangeGridItemTypeActionVo>(context, BubbleActionType::PaintAndChangeGridItemType);
}
// Who becomes what, added to `result`. Nobody may change twice.
template <class T>
void GetAllChangeGridItemTypeMappings(const ActionsOf<T>& actions, TypeMapping& result)
{
    for (auto& action : actions)
        for (std::size_t i = 0; i < action->GridItemIds.size(); i++)
            result.Add(action->GridItemIds[i], action->ChangeToGridItemTypes[i]);
}
inline GridItemType GetUpdatedType(const TypeMapping& mapping, const GridItem& item)
{
    auto* type = mapping.Find(item.Id);
    return type ? *type : item.Type;
}

// --- Coverings.

inline const ActionList& GetUncoverActions(const BubblesActionsAnalyzeContext& context)
{
    return GetActions(context, BubbleActionType::Uncover);
}
// Of any step.
bool HasInUncoverActions(const BubblesActionsAnalyzeContext& context, GridItemId id);
// One action for each covering that isn't being uncovered yet, in the cells of these items or in the cells beside
// them. They are not recorded.
ActionsOf<UncoverGridItemActionVo> GetUncoverActionsForActingGridItems(const BubblesActionsAnalyzeContext& context,
                                                                       const GridItemIdSet& ids,
                                                                       const UncoverBubblesConfig& config);
ActionsOf<UncoverGridItemActionVo> GetUncoverNeighborsActions(const BubblesActionsAnalyzeContext& context,
                                                              const GridItemIdSet& ids,
                                                              const UncoverBubblesConfig& config);
}
