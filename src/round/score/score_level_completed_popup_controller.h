#pragma once

#include "round/level_completed/level_completed_presenter.h"
#include "round/score/score_analytics_service.h"

namespace velmora
{
// Shows in the window after a won level how many points that was, and how many stars. The last shots may still be
// counted while it is open.
class ScoreLevelCompletedPopupController : public IInitializable
{
public:
    ScoreLevelCompletedPopupController(LevelCompletedPresenter& window, ScoreModel& score, const BubbleLevelVo& level)
        : _window(window)
        , _score(score)
        , _level(level)
    {
    }
    void Initialize() override
    {
        _window.WindowOpening.Add(this, &ScoreLevelCompletedPopupController::Show);
        _score.ScoreChanged.Add(this, &ScoreLevelCompletedPopupController::Show);
    }

private:
    void Show()
    {
        auto window = _window.View();
        if (!window)
            return;
        window->SetScore(_score.TotalScore());
        window->SetStars(CountStars(_level, _score.TotalScore()));
    }

    LevelCompletedPresenter& _window;
    ScoreModel& _score;
    const BubbleLevelVo& _level;
};
}
