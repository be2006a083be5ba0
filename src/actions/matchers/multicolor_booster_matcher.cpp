/*
 * Finds the item on top of the booster's cell, collects a group around it for each of its colours,
 * keeps the largest and adds what shares the cell. With nothing to hit, the group stays empty and
 * the pop isn't a match.
 */
#include "actions/matchers/multicolor_booster_matcher.h"

#include "actions/context_queries.h"
#include "actions/matchers/grid_item_color_determiner.h"
#include "actions/matchers/same_color_bubbles_matcher.h"

namespace velmora
{
ActionList MulticolorBoosterMatcher::GetActions(const BubblesActionsAnalyzeContext& context, GridItemId gridItemId)
{
    auto field = context.GameFieldRepository().DecorateAsExcept(_config.LogicList);
    GridItemIdSet popping;
    bool isMatch = false;
    if (auto hit = field.TryGetTopGridItem(field.GetCoordinate(gridItemId)))
    {
        auto type = GridItemColorDeterminer::GetColor(*hit, field);
        auto colors = GridItemTypes::GetColors(type);
        // Read before a forced type joins the list, so an item without colours pops its group
        // without counting as a match.
        isMatch = !colors.empty();
        if (_config.AllowedToForceMatch.Contains(type))
            colors.push_back(type);
        for (auto color : colors)
        {
            GridItemIdSet group{hit->Id};
            SameColorBubblesMatcher::MatchNeighbors(group, hit->Id, type, color, field);
            // On a tie the later colour wins: of two groups of 3, the second is kept.
            if (group.size() >= popping.size())
                popping = std::move(group);
        }
    }

    for (auto& item : context.GameFieldRepository().GetSameCoordinateGridItems(gridItemId))
        if (item.Type != GridItemType::Cloud)
            popping.Add(item.Id);
    auto pop = std::make_shared<SequentialPopBubbleActionVo>(gridItemId, popping);
    pop->IsMatch = isMatch;
    return {pop};
}
}
