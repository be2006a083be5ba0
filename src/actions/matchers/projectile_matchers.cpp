/*
 * Carries shots over from one step to the next. The first matcher turns each movement into an
 * activation one step later, and the second lets the generator of each activation act on whatever
 * is on top of the target cell by then.
 */
#include "actions/matchers/projectile_matchers.h"

#include "actions/context_queries.h"
#include "actions/projectile_action_generator.h"

namespace velmora
{
// The activations of this step have been used by now, and those of the next follow the shots as they are.
void ProjectileMovementBubblesMatcher::Match(BubblesActionsAnalyzeContext& context)
{
    // This has to come before the loop, which adds new actions of the same type.
    context.RemoveActions(BubbleActionType::ActivateProjectile);
    for (auto& shot : GetActions<ProjectileMovementBubbleActionVo>(context, BubbleActionType::ProjectileMovement))
        context.AddAction(std::make_shared<ActivateProjectileBubbleActionsVo>(
                              shot->GridItemIds, shot->TargetCoordinates, shot->ProjectileActionGenerator,
                              shot->TriggeredGridItemIds),
                          context.Order() + 1);
}

void ActivateProjectileBubblesMatcher::Match(BubblesActionsAnalyzeContext& context)
{
    auto field = GetInteractionField(context);
    for (auto& shot : GetActions<ActivateProjectileBubbleActionsVo>(context, BubbleActionType::ActivateProjectile))
        for (auto cell : shot->TargetCoordinates)
            if (auto hit = field.TryGetTopGridItem(cell); hit && context.HandledMatcherGridItemId(this, hit->Id))
                context.AddActions(
                    shot->ProjectileActionGenerator.GenerateActions(hit->Id, context, shot->GridItemIds));
}
}
