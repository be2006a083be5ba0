/*
 * Lets each destroyed rocket pop the items on a line that starts from its cell. The rocket's type
 * gives the direction, the direction helper gives the cells of the line, and
 * GetGridItemIdsToDestroy picks the items from them.
 */
#include "actions/matchers/directional_blast_matcher.h"

#include "actions/context_queries.h"

#include <fmt/format.h>
#include <stdexcept>

namespace velmora
{
HexagonalDirections DirectionConfig::GetDirection(GridItemType type)
{
    switch (type)
    {
    case GridItemType::RocketLeft:
        return HexagonalDirections::Left;
    case GridItemType::RocketRight:
        return HexagonalDirections::Right;
    case GridItemType::RocketTopLeft:
        return HexagonalDirections::TopLeft;
    case GridItemType::RocketTopRight:
        return HexagonalDirections::TopRight;
    default:
        // A type added to the blast config needs a case above, or Match ends with this exception
        // when such an item is destroyed.
        throw std::invalid_argument(fmt::format("There are no direction for gridItemType:{}", EnumName(type)));
    }
}

void DirectionalBlastMatcher::Match(BubblesActionsAnalyzeContext& context)
{
    auto field = GetInteractionField(context);
    for (auto& rocket : GetDestroyedGridItems(context, _destroyable, _config.Types))
    {
        // A rocket stays among the destroyed items when the rules run again, so it must be marked
        // to fire just once.
        if (!context.HandledMatcherGridItemId(this, rocket.Id))
            continue;
        auto line = _lines.GetDirectionShift(field.GetCoordinate(rocket.Id), _directions.GetDirection(rocket.Type),
                                             false, false);
        context.AddAction(
            std::make_shared<PopBubbleActionVo>(rocket.Id, GetGridItemIdsToDestroy(field, line, _explodeTransparent)));
    }
}
}
