/*
 * Moves the character up through free cells, where a smaller y is higher. InitializeLevel puts it
 * below the grid and sends it up; ExecuteAsync runs a turn: find a path, move while bubbles fall,
 * then look again. The logical position jumps to the end of the path at once, while the presenter
 * is still animating.
 */
#include "round/lead_up/lead_up_controller.h"

#include "engine/tasks/waits.h"

#include <algorithm>

namespace velmora
{
void LeadUpController::InitializeLevel()
{
    int row = _navigator.MaxRow();
    auto cells = _views.GlobalStorage();
    auto lowest = std::ranges::find(cells, row, [](auto& cell) { return cell.Coordinate.y; });
    // One row below the deepest, under the first cell found there: with (3, 14) the start is (3,
    // 15). Without any cells x is 0.
    Vec2Int start{lowest == cells.end() ? 0 : lowest->Coordinate.x, row + 1};
    _presenter.SetPosition(_positions.WorldFromGridPosition(start));
    auto path = _navigator.FindPath(start, _grid);
    // Not awaited: the model gets the final position right away, and the view catches up.
    Forget(_presenter.MoveToAsync(path));
    _model.LeadUpTargetGridPosition = path.empty() ? start : path.back();
    SetPosition(_model.LeadUpTargetGridPosition);
}

bool LeadUpController::IsCoordinatePassable(Vec2Int position) const
{
    // An empty cell passes too, since all_of holds for no views; otherwise nothing but ceiling may
    // be in it.
    return _positions.IsGridCoordinate(position, OutOfBounds()) &&
           position.y <= _views.GetMaxGridY() + TryFindPathBelowOtherBubblesDistance &&
           std::ranges::all_of(_views.Get(position), [](auto* view) { return view->Type() == GridItemType::Ceiling; });
}

bool LeadUpController::BetterPathExists()
{
    auto path = _navigator.FindPath(_position, _grid);
    return !path.empty() && path.back().y < _position.y;
}

Task<> LeadUpController::ExecuteAsync(GridItemIdList fallingIds)
{
    auto path = _views.Get(_position).empty() ? _navigator.FindPath(_position, _grid) : FindWayOut();
    return TryMoveToTop(std::move(path), std::move(fallingIds));
}

std::vector<Vec2Int> LeadUpController::FindWayOut()
{
    auto free = _grid.GetNeighbors(_position);
    if (free.begin() == free.end())
        return {};
    // The highest free neighbour, which may still lie beside or below the character.
    Vec2Int step = *std::ranges::min_element(free, {}, &Vec2Int::y);
    auto path = _navigator.FindPath(step, _grid);
    if (!path.empty() && path.back().y < step.y)
        return path;
    return {step};
}

Task<> LeadUpController::TryMoveToTop(std::vector<Vec2Int> pathToTop, GridItemIdList fallingIds)
{
    auto move = DoneTask();
    if (!pathToTop.empty())
    {
        // Set before FallBubblesAsync starts, because that collects bubbles from this row
        // downwards.
        _model.LeadUpTargetGridPosition = pathToTop.back();
        Tell("The character sets off", StartMoving);
        move = _presenter.MoveToAsync(pathToTop);
        SetPosition(pathToTop.back());
    }
    // Waits for both the walk and the falling, so the next search sees the settled grid.
    co_await WhenEveryOne(std::move(move), _popZone.FallBubblesAsync(fallingIds));
    // What has dropped meanwhile may have opened a way.
    if (BetterPathExists())
        co_await ExecuteAsync(std::move(fallingIds));
    // A follow-up leg tells this from its own call first, and then the outer call tells it again.
    Tell("The character has arrived", FinishMoving);
}

void LeadUpController::SetPosition(Vec2Int position)
{
    _position = position;
    _model.SetLeadUpGridPosition(position);
}
}
