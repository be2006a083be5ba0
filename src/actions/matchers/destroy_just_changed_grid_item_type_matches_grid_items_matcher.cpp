/*
 * Takes the items whose type was changed in the previous context and lets the same-colour matcher
 * build the pops for them.
 */
#include "actions/matchers/destroy_just_changed_grid_item_type_matches_grid_items_matcher.h"

#include "actions/context_queries.h"

namespace velmora
{
void DestroyJustChangedGridItemTypeMatchesGridItemsMatcher::Match(BubblesActionsAnalyzeContext& context)
{
    auto* previous = context.PreviousContext();
    if (!previous)
        return;
    auto& before = previous->GameFieldRepository();
    auto allowsToMatch = [&](auto& item) { return _config.AllowToMatch(item.Type); };
    GridItemIdList changed;
    // The old type has to come from the field before the change, as the current field already
    // shows the new one. Marking as handled stands last, so an item that fails a check isn't
    // marked.
    for (GridItemId id : GetGridItemIds(GetChangeGridItemTypeActions(*previous)))
        if (context.GameFieldRepository().TryGetGridItem(id) && _config.Match(before.GetType(id)) &&
            std::ranges::all_of(before.GetSameCoordinateGridItems(id), allowsToMatch) &&
            context.HandledMatcherGridItemId(this, id))
            changed.push_back(id);
    context.AddActions(_sameColor.BubblesActionVos(changed, context));
}
}
