#pragma once

#include "round/level_completed/level_completed_presenter.h"
#include "round/level_failed/level_failed_window_controller.h"
#include "round/max_score_finished/max_score_time_limited_level_finished_presenter.h"
#include "round/scene/level_success_command.h"

namespace velmora
{
// Chooses the window that ends the level.
class LevelFinishedController : public IInitializable
{
public:
    LevelFinishedController(SignalBus& signalBus, IBubbleLevelController& level, LevelCompletedPresenter& completed,
                            LevelFailedWindowController& failed,
                            MaxScoreTimeLimitedLevelFinishedPresenter& maxScoreFinished, const LevelsModel& record)
        : _signalBus(signalBus)
        , _level(level)
        , _completed(completed)
        , _failed(failed)
        , _maxScoreFinished(maxScoreFinished)
        , _record(record)
    {
    }
    void Initialize() override
    {
        _signalBus.Subscribe(this, &LevelFinishedController::OnLevelSuccess);
        _level.LevelFailed.Add(this, &LevelFinishedController::OnLevelFailed);
    }

private:
    void OnLevelSuccess(const LevelSuccessSignal&)
    {
        if (!TryShowMaxScore())
            _completed.OpenWindow();
    }
    void OnLevelFailed()
    {
        if (!TryShowMaxScore())
            _failed.OpenWindow();
    }
    // Where points are what counts, the end is the same for a level that was won and one that was lost.
    bool TryShowMaxScore()
    {
        if (_record.LevelGoalType != LevelGoalType::MaxScore)
            return false;
        Forget(_maxScoreFinished.InstantiateAndOpenWindowAsync());
        return true;
    }

    SignalBus& _signalBus;
    IBubbleLevelController& _level;
    LevelCompletedPresenter& _completed;
    LevelFailedWindowController& _failed;
    MaxScoreTimeLimitedLevelFinishedPresenter& _maxScoreFinished;
    const LevelsModel& _record;
};
}
