/*
 * Replaces the triggering of a payable booster with the actions of the booster's own rule.
 */
#include "actions/matchers/boosters_matcher.h"

#include "actions/context_queries.h"

#include <fmt/format.h>
#include <stdexcept>

namespace velmora
{
void BoostersMatcher::Match(BubblesActionsAnalyzeContext& context)
{
    bool isBooster = false;
    for (GridItemId id : GetTriggeredGridItemIds(context))
    {
        auto type = context.GameFieldRepository().GetType(id);
        if (!GridItemTypes::PayableBoosters.Contains(type))
            continue;
        context.AddActions(ProvideMatcher(type).GetActions(context, id));
        isBooster = true;
    }
    // Trigger actions go after the loop, so the booster rules still find them in the context.
    // Without a booster they stay.
    if (isBooster)
        context.RemoveActions(BubbleActionType::Trigger);
}

IBoosterMatcher& BoostersMatcher::ProvideMatcher(GridItemType type) const
{
    // The first rule that accepts the type wins.
    for (auto* booster : _boosters)
        if (booster->IsBoosterMatcherFor(type))
            return *booster;
    throw std::out_of_range(fmt::format("BoostersMatcher: there is no rule for {}", EnumName(type)));
}
}
