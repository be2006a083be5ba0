#include "actions/matchers/relocate_non_falling_group_matcher.h"

#include "actions/context_queries.h"
#include "actions/matchers/cell_chooser.h"
#include "actions/matchers/place_goodness.h"

namespace velmora
{
void RelocateNonFallingGroupMatcher::Match(BubblesActionsAnalyzeContext& context)
{
    context.RemoveActions(BubbleActionType::RelocateGroup);
    // Fruits and creatures choose anew after the boxes, so nothing may count on where they went before.
    context.RemoveActions(BubbleActionType::Relocate);
    auto& whole = context.GameFieldRepository();
    auto field = GetInteractionField(context);
    auto falling = GetGridItemIds(GetFallingActions(context));
    OrderedSet<Vec2Int> cells;
    for (GridItemId id : falling)
        if (_config.IsNonFallingGroup(whole.GetType(id)))
            cells.Add(whole.GetCoordinate(id));
    if (cells.empty())
        return;

    // All boxes wait for what is around them, but not for a fruit or creature that moves too: it may wait for a box.
    auto destroyed = GetGridItemIds(GetDestroyableActions(context, _destroyable, true));
    GridItemIdSet moving;
    for (Vec2Int cell : cells)
        for (auto& item : whole.GetGridItems(cell))
            if (!destroyed.Contains(item.Id))
                moving.Add(item.Id);
    GridItemIdList triggered;
    for (auto& item : field.GetSurroundingGridItems(moving))
        if (!falling.Contains(item.Id) || !_singleItems.IsRelocating(item.Type))
            triggered.push_back(item.Id);

    CellChooser chooser(_placesToSnap, _selector, LuckinessFeatureType::RelocateNonFallingBubbles, context, whole);
    for (Vec2Int cell : cells)
    {
        GridItemIdList group;
        GridItemType top = GridItemType::Empty;
        for (auto& item : field.GetGridItems(cell))
            if (!destroyed.Contains(item.Id))
            {
                group.push_back(item.Id);
                top = item.Type;
            }
        auto place = chooser.Choose(GetPlaceGoodness(top, context, field, _destroyable));
        context.AddAction(std::make_shared<RelocateGroupActionVo>(triggered, group, *place));
    }
    RemoveFromFallingActions(context, GetGridItemIds(context.CurrentOrderActions(BubbleActionType::RelocateGroup)));
}
}
