/*
 * Turns a hit into the pop actions for it, in three ways: one cell, a blast around it, or a colour
 * group. All three name the shooting items as the trigger, not the item hit, and let
 * GetGridItemIdsToDestroy decide what goes in the chosen cells.
 */
#include "actions/matchers/projectile_action_generators.h"

#include "actions/context_queries.h"

namespace velmora
{
ActionList SingleCellProjectileActionGenerator::GenerateActions(GridItemId hit, BubblesActionsAnalyzeContext& context,
                                                                const GridItemIdList& triggered)
{
    auto field = GetInteractionField(context);
    return {std::make_shared<PopBubbleActionVo>(
        triggered, GetGridItemIdsToDestroy(field, field.GetCoordinate(hit), _explodeTransparent))};
}

ActionList CircleBlastProjectileActionGenerator::GenerateActions(GridItemId hit, BubblesActionsAnalyzeContext& context,
                                                                 const GridItemIdList& triggered)
{
    auto& field = context.GameFieldRepository();
    // The shape of the blast is worked out on the whole field, while what it pops is taken from
    // the interaction field.
    auto cells = _circleBlast.GetDestroyCoordinates(GridItemType::CircleBlast, field.GetCoordinate(hit), field);
    return {std::make_shared<PopBubbleActionVo>(
        triggered, GetGridItemIdsToDestroy(GetInteractionField(context), cells, _explodeTransparent))};
}

ActionList SameColorNeighborCellProjectileActionGenerator::GenerateActions(GridItemId hit,
                                                                           BubblesActionsAnalyzeContext& context,
                                                                           const GridItemIdList& triggered)
{
    auto field = GetInteractionField(context);
    ActionList actions;
    // With the lowest match ignored, a single coloured bubble is already a group, so only a hit
    // without a match leaves the list empty.
    for (auto& match : _sameColor.BubblesActionVos(hit, context, LowestMatch::Ignored))
    {
        std::vector<Vec2Int> cells;
        // The match serves only to find the cells; its ids are replaced by what is to be destroyed
        // there.
        for (GridItemId id : match->GridItemIds)
            cells.push_back(field.GetCoordinate(id));
        actions.push_back(std::make_shared<SequentialPopBubbleActionVo>(
            triggered, GetGridItemIdsToDestroy(field, cells, _explodeTransparent)));
        actions.back()->IsMatch = true;
        actions.back()->IsTriggeredByProjectile = true;
    }
    // A hit that belongs to no group still pops its own cell, as a plain pop that isn't a match.
    if (actions.empty())
        actions.push_back(std::make_shared<PopBubbleActionVo>(
            triggered, GetGridItemIdsToDestroy(field, field.GetCoordinate(hit), _explodeTransparent)));
    return actions;
}
}
