#pragma once

#include "actions/bubble_actions_executor.h"
#include "engine/events/message_dispatcher.h"
#include "level/records/levels_model.h"
#include "level/session/bubble_level_model.h"
#include "round/fail_conditions/time_span_level_fail.h"
#include "round/score/score_calculator.h"
#include "round/score/score_model.h"
#include "shooting/aim/i_aim_model.h"
#include "shooting/i_bubble_shooter_controller.h"

namespace velmora
{
// What of a level is worth points: shots off a wall, what they pop and drop, and at its end what was left over.
struct ScoredEvents
{
    ScoredEvents(IBubbleShooterController& shooter, IBubbleActionsExecutor& executor, BubbleLevelModel& level,
                 const LevelsModel& record, TimeSpanLevelFailModel* clock)
        : Shooter(shooter)
        , Executor(executor)
        , Level(level)
        , Record(record)
        , Clock(clock)
    {
    }
    IBubbleShooterController& Shooter;
    IBubbleActionsExecutor& Executor;
    BubbleLevelModel& Level;
    const LevelsModel& Record;
    TimeSpanLevelFailModel* Clock; // only in a level that is played against time
};

// Adds the points to the score as they are earned.
class ScoreController : public IInitializable
{
public:
    ScoreController(ScoredEvents& events, ScoreCalculator& calculator, ScoreModel& score, IAimModel& aim,
                    BubbleViewsRepository& views)
        : _events(events)
        , _calculator(calculator)
        , _score(score)
        , _aim(aim)
        , _views(views)
    {
    }

    Event<int> BounceScoreAdded; // also when that was nothing

    void Initialize() override;
    // What the item has brought, or brings when it has popped; 0 for nothing.
    int GetPointsForGridItemId(GridItemId gridItemId) const;

private:
    void OnShootTriggered();
    void OnExecutionStarting(BubbleActionsExecutionContext& shot);
    void OnSyncExecutionCompleted() { Add(_shotScores); }
    void OnLevelFinished(const Message& message);
    void OnShotsLeftChanged(int shotsLeft, int previous);
    void Add(const ScoreCalculator::Scores& scores);
    // Something that isn't all by itself pops.
    bool PopsSomething(const BubbleActionsExecutionContext& shot) const;

    ScoredEvents& _events;
    ScoreCalculator& _calculator;
    ScoreModel& _score;
    IAimModel& _aim;
    BubbleViewsRepository& _views;
    ScoreCalculator::Scores _shotScores;
    ScoreCalculator::Scores _bubblesLeftOnFieldScores;
    int _shotsCountedDown = 1; // with the next one
};
}
