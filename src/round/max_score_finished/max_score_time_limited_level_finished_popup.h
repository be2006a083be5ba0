#pragma once

#include "animation/tweens/text_label_counting_effect.h"
#include "round/score/score_model.h"
#include "ui/windows/base_window.h"

namespace velmora
{
struct MaxScoreTimeLimitedLevelFinishedPopupProps : WindowProperties
{
    MaxScoreTimeLimitedLevelFinishedPopupProps(const ScoreModel& score, std::string resultText,
                                               std::string tournamentName)
        : Score(score.BubblesScore())
        , ClearBoardBonusScore(score.LevelCompleteScore())
        , TimeLeftBonusScore(score.TimeLeftScore())
        , TotalScore(score.TotalScore())
        , ResultText(std::move(resultText))
        , TournamentName(std::move(tournamentName))
    {
    }
    int Score; // without the two after it
    int ClearBoardBonusScore;
    int TimeLeftBonusScore;
    int TotalScore;
    std::string ResultText;
    std::string TournamentName;
};

// The end of a level that was played for points: how many there are, and what for.
class MaxScoreTimeLimitedLevelFinishedPopup : public BaseWindow
{
public:
    static void Describe(Fields<MaxScoreTimeLimitedLevelFinishedPopup>& fields);
    // There is nothing to be glad about.
    void HideBubbles() { _bubbles->SetActive(false); }

protected:
    void OnPropertiesSet() override;

private:
    Ref<SceneObject> _bubbles;
    Ref<Label> _label;
    Ref<Label> _tournamentNameLabel;
    Ref<Label> _pointsEarnedLabel;
    Ref<Label> _levelCompleteScoreLabel;
    Ref<Label> _timeLeftScoreLabel;
    Ref<TextLabelCountingEffect> _totalScoreCounting;
};
}
