/*
 * Drops the bubbles that the climbing character leaves behind. FallBubblesAsync notes the bubbles
 * from the target row down, lets the container scroll and drops those that cross the fall line;
 * once these have left the grid, it drops what had hung on them. Items already falling because of
 * the shot are tracked but not dropped here. The three collections belong to one turn.
 */
#include "round/lead_up/lead_up_pop_zone_controller.h"

#include "engine/tasks/waits.h"
#include "grid/bubbles_utils.h"

namespace velmora
{
namespace
{
constexpr float AdditionalGap = 0.5f; // rows
}

void LeadUpPopZoneController::OnLayoutFinished()
{
    // Half a row along the layout; the value stays 0 until the layout has finished.
    _fallLineY = _layout.RowY(AdditionalGap);
    _presenter.SetTopYPosition(_fallLineY);
}

Task<> LeadUpPopZoneController::FallBubblesAsync(GridItemIdList fallingIds)
{
    CollectBubblesBelow();
    // Taken before anything drops, because FallHanging needs to see what was attached to what.
    auto before = BubblesUtils::CreateGameField(_views, false, false);
    FallBelowLine(fallingIds);
    Forget(_container.TryAnimateAsync(true));
    // The scrolling carries bubbles over the line bit by bit, so each frame is checked.
    while (_container.IsAnimating())
    {
        FallBelowLine(fallingIds);
        co_await NextFrame(_lifetimeToken);
    }
    // Once more at rest, for bubbles that crossed in the last movement.
    FallBelowLine(fallingIds);
    // Those that drop because of the shot leave the grid by themselves.
    co_await WaitUntil([this]
                       { return std::ranges::none_of(_bubblesBelowPopped, [&](auto id) { return _views.Get(id); }); },
                       _lifetimeToken);
    FallHanging(before, fallingIds);
    // The grid may have become shorter, so it gets another chance to scroll.
    Forget(_container.TryAnimateAsync(true));
}

void LeadUpPopZoneController::CollectBubblesBelow()
{
    // Left over entries would make FallBelowLine skip bubbles, or FallHanging start from cells of
    // an earlier turn.
    _bubblesBelow.clear();
    _bubblesBelowPopped.clear();
    _fallenCoordinates.clear();
    for (auto& cell : _views.GlobalStorage())
        if (cell.Coordinate.y >= _model.LeadUpTargetGridPosition.y)
            for (IBubbleView* view : cell.Views)
                _bubblesBelow.emplace_back(*view);
}

void LeadUpPopZoneController::FallBelowLine(const GridItemIdList& fallingIds)
{
    Cells cells;
    for (auto& view : _bubblesBelow)
    {
        // World y grows upwards: with the line at -3, a bubble at -2.5 stays and one at -3 drops.
        // Views that are gone are skipped.
        if (!view || view->Object().Position().y > _fallLineY)
            continue;
        GridItemId id = view->Id();
        auto cell = _views.TryGetCoordinate(id);
        if (!cell || std::ranges::count(_bubblesBelowPopped, id))
            continue;
        // Noted even if the shot drops it, so that FallBubblesAsync waits until it has left the
        // grid; only the others have their cells dropped here.
        _bubblesBelowPopped.push_back(id);
        if (!std::ranges::count(fallingIds, id))
            cells.Add(*cell);
    }
    // Collected over all passes of the turn, for FallHanging.
    _fallenCoordinates.AddAll(cells);
    Fall(cells);
}

void LeadUpPopZoneController::FallHanging(const BubblesGameFieldRepository& before, const GridItemIdList& fallingIds)
{
    auto isFallingAnyway = [&](const GridItem& item) { return std::ranges::count(fallingIds, item.Id) > 0; };
    GridItemIdSet fallen;
    // Translates the dropped cells back into item ids through the earlier field, as the live grid
    // no longer holds them.
    for (Vec2Int cell : _fallenCoordinates)
        for (auto& item : before.GetGridItems(cell))
            if (!isFallingAnyway(item))
                fallen.Add(item.Id);

    Cells cells;
    for (auto& [triggers, group] : _fallingBubbles.GetFallingGridItemIds(before, fallen))
        for (auto& item : before.GetGridItems(group))
            if (auto cell = _views.TryGetCoordinate(item.Id); cell && !isFallingAnyway(item))
                cells.Add(*cell);
    Fall(cells);
}

void LeadUpPopZoneController::Fall(const Cells& cells)
{
    for (Vec2Int cell : cells)
    {
        auto views = _views.Get(cell);
        // Told first, while the views are still in the grid.
        Tell("Bubbles drop behind the character", FallingBubbles, views);
        std::vector<Ref<IBubbleView>> falling;
        for (IBubbleView* view : views)
        {
            falling.emplace_back(*view);
            view->Pop(false, true);
            _views.Remove(view->Id());
        }
        // The views are out of the repository by now, so the animation gets its own list of them.
        _fallAnimation.PlayMany(std::move(falling), _lifetimeToken);
    }
}
}
