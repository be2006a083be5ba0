/*
 * Rates a shot by the group of its colour that it joins and by the helpful items it touches.
 * GetTarget builds the field and a view of it through which matches are looked for, and
 * FindBestShot calls GetMatches for each probe. The direct variant only narrows the shots first
 * and then plays the same way.
 */
#include "tools/bots/aiming/top_match_aim_target_finder.h"

#include "grid/bubbles_utils.h"

namespace velmora
{
namespace
{
// What a match looks through. A cloud hides what lies below it from this bot, too.
constexpr GridItemTypeSet TransparentForBots = []
{
    GridItemTypeSet types;
    for (auto type : SameColorBubblesMatcher::DefaultIgnoredGridItemTypes)
        if (type != GridItemType::Cloud)
            types.Add(type);
    return types;
}();

// It is worth something to shoot these, or beside them.
int PointsFor(GridItemType type)
{
    using enum GridItemType;
    static const std::pair<GridItemTypeSet, int> points[] = {{{Egg}, 1},
                                                             {{CircleBlast}, 3},
                                                             {{ChargeableBooster}, 5},
                                                             {{RowBlast}, 5},
                                                             {{ThreeButterfly}, 6},
                                                             {GridItemTypes::AddShots, 3},
                                                             {GridItemTypes::Cannons, 5},
                                                             {GridItemTypes::Rockets, 6},
                                                             {GridItemTypes::Potions, 3}};
    // The first group that contains the type decides, so the order matters if a type is in two of
    // them. A type in none is worth 0.
    for (auto& [types, worth] : points)
        if (types.Contains(type))
            return worth;
    return 0;
}
}

std::optional<AutomatedTestLevelTargetVo>
TopMatchAimTargetFinder::GetTarget(const std::vector<GridItemType>& shooterTypes, const Edges& edges,
                                   const BubbleViewsRepository& views)
{
    auto field = BubblesUtils::CreateGameField(views, true, true);
    // Made before any probe is placed, yet GetMatches looks for the probe in it, so it must keep
    // following the field.
    auto seen = field.DecorateAsExcept(TransparentForBots);
    return FindBestShot(field, shooterTypes, edges, _sizes, [&](GridItemId probe) { return GetMatches(seen, probe); });
}

// Two of a colour count as well: they are half of the next match.
int TopMatchAimTargetFinder::GetMatches(const BubblesGameFieldRepository& field, GridItemId probe) const
{
    // A match of three with one colour butterfly gives 1 + 1 + 3 = 5. With a RowBlast among the
    // top neighbours it is 10, if the probe itself is worth nothing.
    int worth = PointsFor(field.GetType(probe));
    for (auto& match : _matcher.BubblesActionVos(probe, field, LowestMatch::OneLess))
        for (GridItemId id : match->GridItemIds)
            worth += GridItemTypes::ColorButterflies.Contains(field.GetType(id)) ? 3 : 1;
    for (auto& neighbor : field.GetTopNeighborGridItems(probe))
        worth += PointsFor(neighbor.Type);
    return worth;
}

std::optional<AutomatedTestLevelTargetVo>
TopDirectMatchAimTargetFinder::GetTarget(const std::vector<GridItemType>& shooterTypes, const Edges& edges,
                                         const BubbleViewsRepository& views)
{
    // A copy, since the caller's list is const. Erasing keeps the order, and so which of two equal
    // shots wins.
    auto straight = edges;
    std::erase_if(straight, [](auto& edge) { return !IsStraightLine(edge.first); });
    // Named with its class, as a plain GetTarget would call this method again without end.
    return TopMatchAimTargetFinder::GetTarget(shooterTypes, straight, views);
}
}
