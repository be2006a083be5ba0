#pragma once

#include "level/records/tournament_active_level_model.h"
#include "round/analysis/level_complete_analyzer.h"
#include "round/max_score_finished/max_score_time_limited_level_finished_popup.h"
#include "round/scene/bubble_module_service.h"
#include "ui/windows/base_window_presenter.h"
#include "ui/windows/screen_ids.h"

namespace velmora
{
// Ends a level that was played for points, won or lost. It leads home.
class MaxScoreTimeLimitedLevelFinishedPresenter
    : public BaseWindowPresenter<MaxScoreTimeLimitedLevelFinishedPopup, MaxScoreTimeLimitedLevelFinishedPopupProps>,
      public IDisposable
{
public:
    // There is a score in levels that are played for it.
    MaxScoreTimeLimitedLevelFinishedPresenter(UIFrame& frame, ScoreModel* score,
                                              const TournamentActiveLevelModel& tournament,
                                              ILevelCompleteAnalyzer& analyzer, BubbleModuleService& module)
        : BaseWindowPresenter(frame, ScreenIds::MaxScoreTimeLimitedLevelFinishedPopup)
        , _score(score)
        , _tournament(tournament)
        , _analyzer(analyzer)
        , _module(module)
    {
    }

    // A level whose window can't be shown is left at once.
    Task<> InstantiateAndOpenWindowAsync();
    void Dispose() override;

protected:
    void InitView() override;
    void OnCloseButtonClicked() override;
    void OnContinueButtonClicked() override;

private:
    Task<std::string> GetResultText();

    ScoreModel* _score;
    const TournamentActiveLevelModel& _tournament;
    ILevelCompleteAnalyzer& _analyzer;
    BubbleModuleService& _module;
    bool _isSad = false; // lost before the time was over
};
}
