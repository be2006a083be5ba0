/*
 * Aims each destroyed ThreeButterfly at the cells that show the shot's colour. Match drops its own
 * earlier actions first, so that running again on the same context doesn't double them. Then it
 * picks a colour, hands it to the shared ShootColorModel and adds one projectile action per ball.
 */
#include "actions/matchers/shoot_color_matcher.h"

#include "actions/context_queries.h"
#include "foundation/collections/list_extensions.h"

namespace velmora
{
namespace
{
// All that match the shot. A shot without a colour, such as a booster, leaves it to chance.
std::vector<GridItemType> GetMatchColors(const GridItemIdSet& shot, const std::vector<GridItemId>& candidates,
                                         const BubblesGameFieldRepository& field)
{
    std::vector<GridItemType> shotTypes;
    for (GridItemId id : shot)
        shotTypes.push_back(field.GetType(id));
    auto colors = GridItemTypes::GetMatchColor(shotTypes);
    if (colors.empty())
        for (GridItemId id : ListExtensions::Shuffle(candidates))
            if (colors = GridItemTypes::GetMatchColor({field.GetType(id)}); !colors.empty())
                break;
    return colors;
}
}

void ShootColorMatcher::Match(BubblesActionsAnalyzeContext& context)
{
    context.RemoveActionOwnerActions(this);
    auto balls = GetDestroyedGridItems(context, _destroyable, {GridItemType::ThreeButterfly});
    if (balls.empty())
        return;
    auto shot = GetTriggeredGridItemIds(context);
    RemoveFromFallingActions(context, shot);

    // With these layers left out, GetTop gives the item beneath the ice, so a covered bubble can
    // still match by colour.
    auto field = GetInteractionField(context).DecorateAsExcept(GridItemTypes::TakesColorFromBelowLayerTypes |
                                                               GridItemTypes::IceBlockers);
    auto relocations = GetRelocateGridItemsMapping(GetRelocatingActions(context));
    for (auto& ball : balls)
    {
        auto candidates = _visibleBubbles.SelectAll(context, field);
        // Worked out anew for each ball: with a colourless shot two balls may draw different
        // colours, and the model keeps that of the last.
        auto colors = GetMatchColors(shot, candidates, field);
        // Without a colour the model gets blue, but nothing matches the empty list, so the ball
        // has no targets.
        _color.SetColor(colors.empty() ? GridItemType::Blue : colors[0]);
        std::vector<Vec2Int> targets;
        for (GridItemId id : candidates)
        {
            auto cell = field.GetCoordinate(id);
            if (std::ranges::count(colors, field.GetTop(cell)) == 0)
                continue;
            // Aim where the bubble will be: one that moves from (2,3) to (2,4) is shot at in
            // (2,4).
            auto* newCell = relocations.Find(id);
            targets.push_back(newCell ? *newCell : cell);
        }
        auto shots = std::make_shared<ProjectileMovementBubbleActionVo>(shot, ball.Id, std::move(targets), _generator);
        context.AddOwnAction(this, shots);
    }
}
}
