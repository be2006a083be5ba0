/*
 * Lets poison or ice grow by one cell when the shot has done nothing against it. Match passes its
 * guards, draws a source at random, then draws a target from that source's own cell and
 * neighbours, and adds an action with the layers that the config names for the pair. If a guard
 * fails or nothing can be drawn, the context stays as it was.
 */
#include "actions/matchers/spreading_bubbles_matcher.h"

#include "actions/context_queries.h"
#include "foundation/collections/list_extensions.h"
#include "grid/field_queries.h"

namespace velmora
{
void SpreadingBubblesMatcher::Match(BubblesActionsAnalyzeContext& context)
{
    auto isSpreading = [](auto* character) { return character->IsSkillActive(LevelCharacterSkill::SpreadBubbles); };
    // Runs in one analysis step only, so that the growth isn't repeated in the others; one
    // character with the skill active is enough.
    if (context.Order() != _actionOrder || std::ranges::none_of(_characters, isSpreading) || IsInterrupted(context))
        return;

    // Clouds and snowflakes are left out, so that they don't count as the top layer and hide what
    // may be covered.
    auto field = context.GameFieldRepository().DecorateAsExcept({GridItemType::Cloud, GridItemType::Snowflake});
    auto sources = GetSources(field);
    if (sources.empty())
        return;
    auto source = ListExtensions::GetRandom(sources);
    auto targets = GetTargets(source, field);
    // Only the sources of a fresh start can end here, for GetSources has tested the others for
    // targets.
    if (targets.empty())
        return;
    auto target = ListExtensions::GetRandom(targets);
    AddGridItemPayload layers{target, _config.GetSpreadGridItemTypes(source.Type, field.GetTop(target))};
    context.AddAction(std::make_shared<AddGridItemActionVo>(GridItemIdList{}, std::vector{std::move(layers)}));
}

bool SpreadingBubblesMatcher::IsInterrupted(const BubblesActionsAnalyzeContext& context) const
{
    // An id is looked up in the field of its own step, not in the current one, where the item may
    // be gone.
    for (auto* step : context.AllContexts())
        for (GridItemId id : GetGridItemIds(GetDestroyableActions(*step, _destroyable, false)))
            if (_config.SpreadInterruptingTypes.Contains(step->GameFieldRepository().GetType(id)))
                return true;
    return false;
}

// When there is nothing to spread from, it begins anew anywhere.
std::vector<GridItem> SpreadingBubblesMatcher::GetSources(const BubblesGameFieldRepository& field) const
{
    std::vector<GridItem> sources;
    // A closed golem anywhere in the cell bars it as a source. So does having nowhere to spread,
    // which keeps a hemmed-in source from being drawn and wasting the turn.
    for (auto& item : GetVisibleGridItems(field, _settings))
        if (_config.IsSpreadable(item.Type) &&
            std::ranges::all_of(field.GetSameCoordinateGridItems(item.Id),
                                [&](auto& layer) { return _config.IsSpreadFromAllowed(layer.Type); }) &&
            !GetTargets(item, field).empty())
            sources.push_back(item);
    // Unlike the sources above, these aren't tested for targets: a bubble in row 0 qualifies,
    // though its own cell will be refused.
    if (sources.empty())
        for (auto& item : GetTopVisibleGridItems(field, _settings))
            if (_config.IsSpreadToAllowed(item.Type))
                sources.push_back(item);
    return sources;
}

// The source's own cell first, then those beside it. The top row stays free.
std::vector<Vec2Int> SpreadingBubblesMatcher::GetTargets(const GridItem& source,
                                                         const BubblesGameFieldRepository& field) const
{
    std::vector<Vec2Int> targets;
    auto add = [&](const GridItem& top)
    {
        auto cell = field.GetCoordinate(top.Id);
        if (cell.y > 0 && IsVisible(field, cell, _settings) && _config.IsSpreadToAllowed(top.Type))
            targets.push_back(cell);
    };
    // The source's own cell qualifies when half ice is on top, which then becomes full ice in
    // place.
    add(field.GetTopGridItem(field.GetCoordinate(source.Id)));
    std::ranges::for_each(field.GetTopNeighborGridItems(source.Id), add);
    return targets;
}
}
