/*
 * Works out what paint does in a shot. Match takes the current colour from the shared model and
 * the touched paint from GetTriggeredPaintGridItemIds, then adds one action for each item that
 * each splash reaches. Items that are covered, or whose type already changes, are passed over.
 */
#include "actions/paint/paint_matcher.h"

#include "actions/context_queries.h"
#include "actions/paint/paint_colors_util.h"
#include "actions/paint/paint_config.h"
#include "grid/field_queries.h"

namespace velmora
{
namespace
{
bool IsCoveredByClosedGolemOrBox(const GridItem& item, GridItemType top)
{
    // A box on top shields other items but not boxes, so it takes paint itself. A closed golem
    // shields its whole cell, itself included.
    return top == GridItemType::GolemClosed ||
           (GridItemTypes::Boxes.Contains(top) && !GridItemTypes::Boxes.Contains(item.Type));
}
}

void PaintMatcher::Match(BubblesActionsAnalyzeContext& context)
{
    auto color = _colors.CurrentColor();
    auto painters = GetTriggeredPaintGridItemIds(context);
    if (painters.empty() || color == GridItemType::Empty)
        return;
    // Collected before any splash, so that no item changes twice. The set grows below: where two
    // splashes overlap, the first painter gets the item.
    auto changing = GetGridItemIds(context.AnyOrderActions(BubbleActionType::ChangeGridItemType));
    changing.AddAll(GetGridItemIds(context.AnyOrderActions(BubbleActionType::PaintAndChangeGridItemType)));
    auto field = GetInteractionField(context);
    for (GridItemId painter : painters)
        for (auto cell : GetOccupiedCoordinatesInRadius(field, field.GetCoordinate(painter), PaintConfig::Radius))
            for (auto& item : field.GetGridItems(cell))
                if (!IsCoveredByClosedGolemOrBox(item, field.GetTop(cell)) && changing.Add(item.Id))
                    context.AddAction(std::make_shared<PaintAndChangeGridItemTypeActionVo>(
                        painter, GridItemIdList{}, item.Id,
                        PaintColorsUtil::GetSameTypeDifferentColor(item.Type, color)));
}

GridItemIdList PaintMatcher::GetTriggeredPaintGridItemIds(const BubblesActionsAnalyzeContext& context) const
{
    auto field = GetInteractionField(context);
    GridItemIdList painters;
    // Paint beside two triggered items is listed twice; the set in Match makes the repeat
    // harmless.
    for (GridItemId id : GetTriggeredGridItemIds(context))
        if (!GridItemTypes::Boosters.Contains(field.GetType(id)))
            for (auto& neighbor : field.GetTopNeighborGridItems(id))
                if (neighbor.Type == GridItemType::Paint)
                    painters.push_back(neighbor.Id);
    return painters;
}
}
