/*
 * Works out what circle blasts destroy, including blasts set off by other blasts. Match starts
 * from the items already being destroyed and adds a pop action for a blast it handles, with the
 * items in its radius.
 */
#include "actions/matchers/circle_blast_matcher.h"

#include "actions/context_queries.h"

#include <fmt/format.h>
#include <stdexcept>

namespace velmora
{
// The radius in cells around the blast; other types throw.
int CircleBlastBubblesConfig::Size(GridItemType type)
{
    switch (type)
    {
    case GridItemType::CircleBlast:
        return 1;
    case GridItemType::ChargeableBooster:
        return 2;
    case GridItemType::SuperCircleBlast:
        return 3;
    default:
        throw std::out_of_range(fmt::format("CircleBlastBubblesConfig: {} is no circle blast", EnumName(type)));
    }
}

void CircleBlastMatcher::Match(BubblesActionsAnalyzeContext& context)
{
    auto field = GetInteractionField(context);
    auto destroyed = GetGridItemIds(GetDestroyableActions(context, _destroyable, false));
    // The list grows during the loop, hence the index and the repeated size check. If blast A
    // reaches blast B, B joins the list and its turn comes later.
    for (int i = 0; i < destroyed.size(); i++)
    {
        GridItem blast = field.Get(destroyed[i]);
        if (!IsCircleBlast(blast.Type) || !context.HandledMatcherGridItemId(this, blast.Id))
            continue;
        auto cells = GetDestroyCoordinates(blast.Type, field.GetCoordinate(blast.Id), field);
        auto blasted = GetGridItemIdsToDestroy(field, cells, _explodeTransparent);
        // The blast is handed to the action separately, so it is taken out of its own victims.
        std::erase(blasted, blast.Id);
        destroyed.AddAll(blasted);
        context.AddAction(std::make_shared<PopBubbleActionVo>(blast.Id, std::move(blasted)));
    }
}

std::vector<Vec2Int> CircleBlastMatcher::GetDestroyCoordinates(GridItemType type, Vec2Int centre,
                                                               const BubblesGameFieldRepository& field) const
{
    return GetOccupiedCoordinatesInRadius(field, centre, _config.Size(type));
}
}
