/*
 * Decides which clouds go, in several passes over one context. The cleaner drops the uncover
 * actions of the last run, and the other matchers each add their own for one kind of cause: the
 * shot, removal, a leaving neighbour, paint or falling. They read the actions that other rules
 * have put into the context, so running them before those rules would miss clouds.
 */
#include "actions/matchers/uncover_matchers.h"

#include "actions/context_queries.h"

namespace velmora
{
void UncoverActionsCleaner::Match(BubblesActionsAnalyzeContext& context)
{
    context.RemoveActions(BubbleActionType::Uncover);
}

void UncoverTriggeredGridItemsMatcher::Match(BubblesActionsAnalyzeContext& context)
{
    auto triggered = GetTriggeredGridItemIds(context);
    auto matched = GetGridItemIds(_sameColor.BubblesActionVos(triggered, context));
    auto uncover = [&](const ActionsOf<UncoverGridItemActionVo>& actions)
    {
        // The found action is rebuilt with the shot as its cause and filed one step before the
        // current one, so that the cloud goes at the impact.
        for (auto& action : actions)
            context.AddAction(std::make_shared<UncoverGridItemActionVo>(triggered, action->GridItemIds),
                              context.Order() - 1);
    };
    uncover(GetUncoverNeighborsActions(context, triggered, _config));
    // Asked only after the first batch is in the context, so that clouds beside the shot aren't
    // taken twice.
    uncover(GetUncoverActionsForActingGridItems(context, matched, _config));
}

void UncoverDestroyedGridItemsMatcher::Match(BubblesActionsAnalyzeContext& context)
{
    auto leaving = GetGridItemIdsWillBeRemovedFromRepository(context, _destroyable, true);
    context.AddActions(GetUncoverActionsForActingGridItems(context, leaving, _config));
}

void UncoverNeighborsToDestroyedGridItemsMatcher::Match(BubblesActionsAnalyzeContext& context)
{
    // Clouds are kept out of this set; otherwise a cloud that goes would take the cloud beside it
    // along.
    GridItemIdSet leaving;
    for (GridItemId id : GetGridItemIdsWillBeRemovedFromRepository(context, _destroyable, true))
        if (!_config.IsUncover(context.GameFieldRepository().GetType(id)))
            leaving.Add(id);
    context.AddActions(GetUncoverNeighborsActions(context, leaving, _config));
}

void UncoverPaintAndChangeGridItemTypeGridItemsMatcher::Match(BubblesActionsAnalyzeContext& context)
{
    // Painted bubbles count twice: for the clouds over them and for those beside them.
    auto painted = GetGridItemIds(GetPaintAndChangeGridItemTypeActions(context));
    context.AddActions(GetUncoverActionsForActingGridItems(context, painted, _config));
    context.AddActions(GetUncoverNeighborsActions(context, painted, _config));
}

void UncoverFallingGridItemsMatcher::Match(BubblesActionsAnalyzeContext& context)
{
    auto falling = GetGridItemIds(GetFallingActions(context));
    context.AddActions(GetUncoverActionsForActingGridItems(context, falling, _config));

    // The clouds that fell when the rules last ran counted as gone this time, so they aren't among the falling.
    auto& field = context.GameFieldRepository();
    auto destroyed = GetGridItemIds(GetDestroyableActions(context, _destroyable, true));
    // Asks the checker what would fall once the destroyed items are gone. The test inside keeps a
    // cloud that already has an uncover action from getting a second.
    for (auto& [emptied, fallen] : _checker.GetFallingGridItemIds(field, destroyed))
        for (auto& cloud : field.GetGridItems(fallen))
            if (_config.IsUncover(cloud.Type) && !HasInUncoverActions(context, cloud.Id))
                context.AddAction(std::make_shared<UncoverGridItemActionVo>(
                    WithoutWaiting(context.Actions(), cloud.Id, GetGridItemIds(field.GetGridItems(emptied))),
                    cloud.Id));
}
}
