#include "shooting/aim/tap_to_shoot/tap_to_shoot_controller.h"

#include "grid/bubble_grid_utils.h"

#include <algorithm>
#include <utility>

namespace velmora
{
void TapToShootController::Tick()
{
    Vec2 screen;
    bool isTouching = _input.TryGetTouchingPosition(screen);
    if (!std::exchange(_isTouching, isTouching))
        _beganOverUI = isTouching && AimShared::IsTouchOverUI(screen);
    if (!_interaction.AimingAllowed())
        return;
    if (_isBubbleTouched && !isTouching)
    {
        _isBubbleTouched = false;
        _marks.HideHighlights();
        if (!AimInput::IsTouchCancelled())
            OnBubbleTouchUp();
    }
    else if (!_isBubbleTouched && isTouching && !_beganOverUI && !AimShared::IsTouchOverUI(screen))
        if (auto* bubble = FindBubble(screen))
        {
            _isBubbleTouched = true;
            OnBubbleTouchDown(*bubble);
        }
}

IBubbleView* TapToShootController::FindBubble(Vec2 screen) const
{
    Vec2Int cell = _positions.GridFromWorldPosition(_camera.Main->ScreenToWorld(screen));
    auto* bubble = _views.IsVisible(cell, true) ? _views.GetTop(cell) : nullptr;
    return bubble && bubble->Type() != GridItemType::Ceiling ? bubble : nullptr;
}

// The group is that of the bubble, whatever stands in the shooter.
void TapToShootController::OnBubbleTouchDown(IBubbleView& view)
{
    _groups.SetShooterBubbleType(view.Type());
    _cluster.cells = _groups.GetHighlightGridPositions(_positions.GridFromWorldPosition(view.Object().Position()));
    _cluster.worldPositions.clear();
    for (Vec2Int cell : _cluster.cells)
        _cluster.worldPositions.push_back(_positions.WorldFromGridPosition(cell));
    _marks.PlaceHighlights(_cluster);
}

void TapToShootController::OnBubbleTouchUp()
{
    auto target = FindReachableSnapPosition();
    _cluster = {};
    // A booster hits a bubble there.
    if (target && AimAt(*target, _shooter.AimingMode()))
        ShootTriggered();
    else
        UnreachableClusterTouchUp();
}

std::optional<Vec2Int> TapToShootController::FindReachableSnapPosition() const
{
    auto candidates = FindFreeCellsBeside();
    std::ranges::stable_sort(candidates, std::greater(), &Vec2Int::y); // those nearest to the shooter
    auto found = std::ranges::find_if(candidates, [this](Vec2Int cell) { return IsShootPathFree(cell); });
    return found == candidates.end() ? std::nullopt : std::optional(*found);
}

// Not above.
std::vector<Vec2Int> TapToShootController::FindFreeCellsBeside() const
{
    std::vector<Vec2Int> free;
    for (Vec2Int cell : _cluster.cells)
        for (Vec2Int neighbor : BubbleGridUtils::NeighborsGridCoordinates(cell))
            if (neighbor.y >= cell.y && !_views.GetTop(neighbor) &&
                std::ranges::find(_cluster.cells, neighbor) == _cluster.cells.end() &&
                std::ranges::find(free, neighbor) == free.end())
                free.push_back(neighbor);
    return free;
}

bool TapToShootController::IsShootPathFree(Vec2Int cell) const
{
    AimAt(cell, AimingMode::ToFreePlace);
    auto target = _aim.AimTargetPosition();
    return target && _positions.GridFromWorldPosition(*target) == cell;
}

bool TapToShootController::AimAt(Vec2Int cell, AimingMode mode) const
{
    auto front = _shooter.FrontBubblePosition();
    return front && _aim.CalculateAimingPositionBasedOnTouch(_positions.WorldFromGridPosition(cell), *front, mode);
}
}
