/*
 * Creates the score's bar under the top panel and feeds it from ScoreModel. Initialize builds the
 * view, makes room for it and gives it the star costs before it listens to anything, because both
 * handlers use the view. From then on each change of the score moves the bar, and the end of the
 * intro brings out the stars.
 */
#pragma once

#include "engine/events/message_dispatcher.h"
#include "engine/scene/template.h"
#include "grid/bubble_events.h"
#include "level/file/bubble_level_vo.h"
#include "round/score/score_model.h"
#include "round/score/score_progress_bar_panel.h"
#include "round/top_panel/level_top_panel_view.h"

namespace velmora
{
// Hangs the score's bar below the top panel, and keeps it up to date. What the end of the level brings doesn't count
// there.
class ScoreProgressBarPanelPresenter : public IInitializable
{
public:
    ScoreProgressBarPanelPresenter(const BubbleLevelVo& level, LevelTopPanelView& topPanel, ScoreModel& score,
                                   std::string panel)
        : _level(level)
        , _topPanel(topPanel)
        , _score(score)
        , _panel(std::move(panel))
    {
    }
    // Empty until Initialize has run.
    const Ref<ScoreProgressBarPanel>& View() const { return _view; }

    void Initialize() override
    {
        _view = _panel.Create(&_topPanel.GoalsContainerBottomCenter());
        _topPanel.MakeRoomBelow(_view->Object().Size().y);
        _view->Init(_level.ScoreStarCosts);
        MessageDispatcher::AddListener(BubbleEvents::IntroFinished, this,
                                       &ScoreProgressBarPanelPresenter::OnIntroFinished);
        _score.ScoreChanged.Add(this, &ScoreProgressBarPanelPresenter::UpdateProgress);
        // Shows what was scored before the listener was there.
        UpdateProgress();
    }

private:
    void OnIntroFinished() { Forget(_view->ShowCheckpointsAsync()); }
    // A total of 1100 with 200 for completing the level gives 900 here. ScoreModel stores that
    // part before it raises ScoreChanged, so the bar doesn't jump.
    void UpdateProgress() { Forget(_view->UpdateProgressAsync(_score.BubblesScore())); }

    const BubbleLevelVo& _level;
    LevelTopPanelView& _topPanel;
    ScoreModel& _score;
    Template<ScoreProgressBarPanel> _panel;
    Ref<ScoreProgressBarPanel> _view;
};
}
