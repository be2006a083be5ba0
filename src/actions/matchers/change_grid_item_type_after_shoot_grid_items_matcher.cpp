/*
 * Switches golems and rockets to their next state at the end of a shot's analysis. Match collects
 * those that stay and can be interacted with, looks up the next type of each, and puts them all
 * into one action of its own.
 */
#include "actions/matchers/change_grid_item_type_after_shoot_grid_items_matcher.h"

#include "actions/context_queries.h"
#include "grid/field_queries.h"

#include <fmt/format.h>
#include <stdexcept>

namespace velmora
{
GridItemType ChangeGridItemTypeAfterShootGridItemsConfig::GetChangeGridItemType(GridItemType type)
{
    using enum GridItemType;
    // Golems swap between two types. Rockets go round four, so one that starts as RocketLeft is
    // RocketLeft again after four changes.
    switch (type)
    {
    case GolemClosed:
        return GolemOpened;
    case GolemOpened:
        return GolemClosed;
    case RocketLeft:
        return RocketTopLeft;
    case RocketTopLeft:
        return RocketTopRight;
    case RocketTopRight:
        return RocketRight;
    case RocketRight:
        return RocketLeft;
    default:
        throw std::out_of_range(fmt::format("GetChangeGridItemType: {} stays what it is", EnumName(type)));
    }
}

void ChangeGridItemTypeAfterShootGridItemsMatcher::Match(BubblesActionsAnalyzeContext& context)
{
    if (context.Order() != _actionOrder)
        return;
    // The rule's earlier actions go first, even if nothing is found to change, so that no outdated
    // change remains beside the new one.
    context.RemoveActionOwnerActions(this);

    auto& field = context.GameFieldRepository();
    auto leaving = GetGridItemIdsWillBeRemovedFromRepository(context, _destroyable, true);
    GridItemIdList changing;
    std::vector<GridItemType> types;
    for (auto& item : field.GetGridItems(_config.Types))
        if (!leaving.Contains(item.Id) && IsInteractable(field, item.Id))
        {
            // Both lists grow together: the type at an index belongs to the id at that index.
            changing.push_back(item.Id);
            types.push_back(_config.GetChangeGridItemType(item.Type));
        }
    if (changing.empty())
        return;
    auto change = std::make_shared<ChangeGridItemTypeActionVo>(GridItemIdList{}, std::move(changing), std::move(types));
    context.AddOwnAction(this, change);
}
}
