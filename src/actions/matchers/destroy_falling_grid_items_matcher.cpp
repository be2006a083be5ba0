#include "actions/matchers/destroy_falling_grid_items_matcher.h"

#include "actions/context_queries.h"

namespace velmora
{
// When the rules run again the popped items count as destroyed, and are no longer among the falling.
void DestroyFallingGridItemsMatcher::Match(BubblesActionsAnalyzeContext& context)
{
    for (auto& fall : GetFallingActions(context))
        for (GridItemId id : fall->GridItemIds)
            if (_config.IsDestroyNonFalling(context.GameFieldRepository().GetType(id)))
                context.AddAction(std::make_shared<PopBubbleActionVo>(fall->TriggeredGridItemIds, id));
}
}
