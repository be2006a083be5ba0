/*
 * Builds the pops of a column blast. The way comes from the points stored with the last shot, not
 * from the current aim, and only visible items on it count.
 */
#include "shooting/aim/column_booster_matcher.h"

#include "actions/context_queries.h"
#include "grid/field_queries.h"

#include <ranges>

namespace velmora
{
ActionList ColumnBoosterMatcher::GetActions(const BubblesActionsAnalyzeContext& context, GridItemId gridItemId)
{
    auto field = WhereVisibleGridItems(context.GameFieldRepository(), _settings);
    auto isGrid = [&](Vec2Int cell) { return field.GridItemsPerCoordinateStorage().Contains(cell); };
    // Clouds are left out, and so is the booster, which gets its own action first. Within a cell
    // the last item comes first.
    GridItemIdList swept;
    for (auto cell : _helper->GetGridPositions(_shooter.LastShotAimPoints, isGrid))
        for (auto& item : field.GetGridItems(cell) | std::views::reverse)
            if (item.Type != GridItemType::Cloud && item.Id != gridItemId)
                swept.push_back(item.Id);
    return {std::make_shared<PopBubbleActionVo>(gridItemId, gridItemId),
            std::make_shared<PopBubbleActionVo>(gridItemId, std::move(swept))};
}
}
