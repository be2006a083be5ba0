/*
 * Finds colour groups by a flood fill from each touched item and makes a pop of those that are
 * large enough. Match runs it on the context and records the result; the overloads of
 * BubblesActionVos only return theirs, so other matchers can use the search for themselves. The
 * field passed in decides which layers are seen: the overload with a context hides the ignored
 * types first.
 */
#include "actions/matchers/same_color_bubbles_matcher.h"

#include "actions/context_queries.h"
#include "actions/matchers/grid_item_color_determiner.h"
#include "grid/bubbles_utils.h"
#include "grid/grid_item_type_to_colors.h"

#include <algorithm>

namespace velmora
{
void SameColorBubblesMatcher::Match(BubblesActionsAnalyzeContext& context)
{
    GridItemIdList triggered;
    // Each item is marked as it is taken, so a later run of this matcher looks only at newly
    // touched ones.
    for (GridItemId id : GetGridItemIds(GetTriggeredActions(context)))
        if (context.HandledMatcherGridItemId(this, id))
            triggered.push_back(id);
    auto actions = BubblesActionVos(triggered, context, LowestMatch::FromSettings);
    context.AddActions(actions, 0);
    context.AddActionOwnerActions(this, actions);
}

ActionsOf<SequentialPopBubbleActionVo>
SameColorBubblesMatcher::BubblesActionVos(const GridItemIdList& triggeredGridItemIds,
                                          const BubblesActionsAnalyzeContext& context, LowestMatch lowestMatch) const
{
    return BubblesActionVos(triggeredGridItemIds, context.GameFieldRepository().DecorateAsExcept(_ignoredTypes),
                            lowestMatch);
}

ActionsOf<SequentialPopBubbleActionVo>
SameColorBubblesMatcher::BubblesActionVos(const GridItemIdList& triggeredGridItemIds,
                                          const BubblesGameFieldRepository& field, LowestMatch lowestMatch) const
{
    ActionsOf<SequentialPopBubbleActionVo> actions;
    for (GridItemId id : triggeredGridItemIds)
    {
        auto top = GridItemColorDeterminer::GetTopGridItem(id, field);
        auto holdsTop = [&](auto& action) { return std::ranges::count(action->GridItemIds, top->Id) > 0; };
        // The test for a missing top must come first, as holdsTop reads its id. Two touched
        // bubbles of one group give one action, triggered by the first.
        if (!top || std::ranges::any_of(actions, holdsTop))
            continue;
        auto type = GridItemColorDeterminer::GetColor(*top, field);
        GridItemIdSet cluster{top->Id};
        // The start counts with its own colour both as the item reached from and as the colour
        // sought.
        MatchNeighbors(cluster, top->Id, type, type, field);
        if (!IsEnough(cluster.size(), type, lowestMatch))
            continue;
        actions.push_back(std::make_shared<SequentialPopBubbleActionVo>(id, cluster));
        actions.back()->IsMatch = true;
    }
    return actions;
}

void SameColorBubblesMatcher::MatchNeighbors(GridItemIdSet& cluster, GridItemId from, GridItemType fromType,
                                             GridItemType type, const BubblesGameFieldRepository& field)
{
    for (auto& neighbor : field.GetTopNeighborGridItems(from))
    {
        auto neighborType = GridItemColorDeterminer::GetColor(neighbor, field);
        // Matching the neighbour before isn't enough: without the test against `type`, a bubble
        // that matches several colours could lead from one colour into another. Add fails for an
        // item already in the cluster, which ends the recursion.
        if (BubblesUtils::AreMatching(neighborType, fromType) && BubblesUtils::AreMatching(neighborType, type) &&
            cluster.Add(neighbor.Id))
            MatchNeighbors(cluster, neighbor.Id, neighborType, type, field);
    }
}

bool SameColorBubblesMatcher::IsEnough(int size, GridItemType type, LowestMatch lowestMatch) const
{
    // The size doesn't matter here, as the cluster holds at least its start.
    if (lowestMatch == LowestMatch::Ignored)
        return GridItemTypeToColors::HasColor(type);
    auto* settings = _settings.GetBubbleSettingsByType(type);
    // The comparison counts as 1 when true: with a LowestMatch of 3, FromSettings asks for 3
    // bubbles and OneLess for 2. A type without settings never matches.
    return settings && size >= settings->LowestMatch - (lowestMatch == LowestMatch::OneLess);
}
}
