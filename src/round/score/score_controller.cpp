/*
 * Turns what happens in a level into points. A bounce is paid when the shot is triggered; pops and
 * drops are worked out as the execution starts, while the bubbles still hang, and added when its
 * synchronous part is completed. On a win, time, level and leftover bubbles are scored at once,
 * while the shots left are announced as awaited and paid as their count changes. Two maps keep the
 * points of single items for later questions.
 */
#include "round/score/score_controller.h"

#include "engine/text/numbers.h"
#include "grid/bubble_events.h"

namespace velmora
{
void ScoreController::Initialize()
{
    _events.Shooter.ShootTriggered.Add(this, &ScoreController::OnShootTriggered);
    _events.Executor.ExecutionStarting.Add(this, &ScoreController::OnExecutionStarting);
    _events.Executor.SyncExecutionCompleted.Add(this, &ScoreController::OnSyncExecutionCompleted);
    MessageDispatcher::AddListener(BubbleEvents::LevelFinished, this, &ScoreController::OnLevelFinished);
}

int ScoreController::GetPointsForGridItemId(GridItemId gridItemId) const
{
    // An entry of 0 ends the search, too; leftover bubbles are looked up when the shot has no
    // entry at all.
    if (auto* points = _shotScores.Find(gridItemId))
        return *points;
    auto* points = _bubblesLeftOnFieldScores.Find(gridItemId);
    return points ? *points : 0;
}

void ScoreController::OnShootTriggered()
{
    // From the shooter straight to its target.
    if (_aim.Points().size() < 3)
        return;
    // Counted up first: at 25 points the first bounce brings 25, the second 50.
    int points = _calculator.CalculateBounce(++_score.ShotsWithBounceCount);
    _score.Add(points);
    BounceScoreAdded(points);
}

// The points are settled before anything pops, and count when the player may go on.
void ScoreController::OnExecutionStarting(BubbleActionsExecutionContext& shot)
{
    _shotScores.clear();
    // A shot without such a pop ends the row, and the next one that has it starts again at 1.
    _score.ShotsWithPopCount = PopsSomething(shot) ? _score.ShotsWithPopCount + 1 : 0;
    _calculator.Calculate(shot.Actions, _score.ShotsWithPopCount, _shotScores);
}

bool ScoreController::PopsSomething(const BubbleActionsExecutionContext& shot) const
{
    auto hasNeighbor = [this](GridItemId id)
    {
        // The ceiling is no company: a bubble with no other neighbor doesn't keep the row going
        // when it pops.
        return _views.Get(id) && std::ranges::any_of(_views.GetNeighborGridItems(id),
                                                     [](auto* view) { return view->Type() != GridItemType::Ceiling; });
    };
    return std::ranges::any_of(shot.Actions,
                               [&](auto& action)
                               {
                                   return (action->ActionType == BubbleActionType::Pop ||
                                           action->ActionType == BubbleActionType::SequentialPop) &&
                                          std::ranges::any_of(action->GridItemIds, hasNeighbor);
                               });
}

void ScoreController::Add(const ScoreCalculator::Scores& scores)
{
    int sum = 0;
    for (auto& [id, points] : scores)
        sum += points;
    _score.Add(sum);
}

void ScoreController::OnLevelFinished(const Message& message)
{
    if (!message.HasData() || !message.Data<LevelFinishedMessagePayload>().IsSuccess)
        return;
    // Halves go to the even second: 12.5 seconds count as 12, which is 300 points at 25 each.
    if (_events.Clock)
        _score.SetTimeLeftScore(
            _calculator.CalculateTimeLeftPoints(static_cast<int>(RoundToEven(_events.Clock->SecondsRemains()))));
    if (_events.Record.LevelGoalType == LevelGoalType::MaxScore)
        _score.SetLevelCompleteScore(_calculator.CalculateLevelCompletePoints());
    // Subscribed after the win, so that shots fired during play aren't paid as left over.
    _events.Level.ShotsLeftChanged.Add(this, &ScoreController::OnShotsLeftChanged);
    // Three shots at 1000 points await 1000, 2000 and 3000; OnShotsLeftChanged pays them in the
    // same order, one for each change.
    for (int shot = 1; shot <= _events.Level.ShotsLeft(); shot++)
        _score.Await(_calculator.Calculate(shot));
    // They pop later, when the level is celebrated.
    _calculator.Calculate(_views.GlobalStorage(), _bubblesLeftOnFieldScores);
    Add(_bubblesLeftOnFieldScores);
}

void ScoreController::OnShotsLeftChanged(int shotsLeft, int)
{
    if (shotsLeft == 0)
        _events.Level.ShotsLeftChanged.Remove(this, &ScoreController::OnShotsLeftChanged);
    _score.AddAwaited(_calculator.Calculate(_shotsCountedDown++));
}
}
