/*
 * Shows the result of a level played for points. The texts and the three partial scores appear at
 * once, while the total is counted up by an effect. All of it comes from the properties, which
 * took their copy of the scores when they were made.
 */
#include "round/max_score_finished/max_score_time_limited_level_finished_popup.h"

#include "economy/goods/coins_formatter.h"

namespace velmora
{
namespace
{
const RegisterComponent<MaxScoreTimeLimitedLevelFinishedPopup> MaxScoreTimeLimitedLevelFinishedPopupRegistered;
}

// The base window's fields come first, then this window's own.
void MaxScoreTimeLimitedLevelFinishedPopup::Describe(Fields<MaxScoreTimeLimitedLevelFinishedPopup>& fields)
{
    using Self = MaxScoreTimeLimitedLevelFinishedPopup;
    fields.Of<BaseWindow>()("bubbles", &Self::_bubbles)("label", &Self::_label);
    fields("tournamentNameLabel", &Self::_tournamentNameLabel)("pointsEarnedLabel", &Self::_pointsEarnedLabel);
    fields("levelCompleteScoreLabel", &Self::_levelCompleteScoreLabel);
    fields("timeLeftScoreLabel", &Self::_timeLeftScoreLabel)("totalScoreCounting", &Self::_totalScoreCounting);
}

void MaxScoreTimeLimitedLevelFinishedPopup::OnPropertiesSet()
{
    BaseWindow::OnPropertiesSet();
    auto* score = WindowProperties<MaxScoreTimeLimitedLevelFinishedPopupProps>();
    if (!score)
        return;
    // Both labels follow one rule: an empty text hides the label. Outside a tournament with a
    // name, for example, no blank line is left for it.
    for (auto& [label, text] : {std::pair(_label, score->ResultText), {_tournamentNameLabel, score->TournamentName}})
    {
        label->Object().SetActive(!text.empty());
        label->SetText(text);
    }
    _pointsEarnedLabel->SetText(CoinsFormatter::Format(score->Score));
    _levelCompleteScoreLabel->SetText(CoinsFormatter::Format(score->ClearBoardBonusScore));
    _timeLeftScoreLabel->SetText(CoinsFormatter::Format(score->TimeLeftBonusScore));
    // Set before the counting starts, so that the numbers on the way look like those in the other
    // labels. The cast drops fractions: a step at 1234.7 is shown as 1234.
    _totalScoreCounting->Formatter = [](auto points) { return CoinsFormatter::Format(static_cast<int>(points)); };
    _totalScoreCounting->SetTo(score->TotalScore);
    // Comes last, when the format and the target are both known.
    _totalScoreCounting->Play();
}
}
