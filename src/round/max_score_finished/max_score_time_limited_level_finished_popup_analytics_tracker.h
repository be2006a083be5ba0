/*
 * Adds the scores to the analytics events that the base tracker sends for the finished window. The
 * open and the succeed event get the same parameters, read from the window's properties, so the
 * report matches what the player sees. Time and tournament are added only where the level has
 * them.
 */
#pragma once

#include "analytics/windows/window_analytics_tracker.h"
#include "round/fail_conditions/time_span_level_fail.h"
#include "round/max_score_finished/max_score_time_limited_level_finished_presenter.h"

namespace velmora
{
// Reports the points together with the window that shows them.
class MaxScoreTimeLimitedLevelFinishedPopupAnalyticsTracker
    : public WindowAnalyticsTracker<MaxScoreTimeLimitedLevelFinishedPresenter>
{
public:
    MaxScoreTimeLimitedLevelFinishedPopupAnalyticsTracker(MaxScoreTimeLimitedLevelFinishedPresenter& presenter,
                                                          ISendAnalyticsController& sendAnalyticsController,
                                                          BiIdProvider& biIdProvider, TimeSpanLevelFailModel* clock,
                                                          const TournamentActiveLevelModel& tournament)
        : WindowAnalyticsTracker(presenter, sendAnalyticsController, biIdProvider)
        , _clock(clock)
        , _tournament(tournament)
    {
    }

protected:
    void FillOpenEventParameters(Builder& builder) override { FillScore(builder); }
    void FillSucceedEventParameters(Builder& builder) override { FillScore(builder); }

private:
    // Without properties the event goes out with no scores at all.
    void FillScore(Builder& builder)
    {
        auto score = Presenter().Properties();
        if (!score)
            return;
        if (_clock)
        {
            // The clock is read once, so both events agree. If 12.5 seconds remain at the first
            // report, the second sends 12.5 as well, whatever the clock says by then.
            if (!_timeLeft)
                _timeLeft = _clock->SecondsRemains();
            // The time bonus is reported only along with a clock; without one, both values are
            // left out.
            builder.SetTimeLeft(*_timeLeft).SetTimeLeftScore(score->TimeLeftBonusScore);
        }
        // An empty model has no tournament to name.
        if (!_tournament.IsEmpty())
            builder.SetTournamentId(_tournament.TournamentAnalyticsId());
        // The total goes out as the level score, and the points without the bonuses as the bubbles
        // score.
        builder.SetLevelScore(score->TotalScore)
            .SetBubblesScore(score->Score)
            .SetClearBoardScore(score->ClearBoardBonusScore);
    }

    TimeSpanLevelFailModel* _clock; // only in a level that is played against time
    const TournamentActiveLevelModel& _tournament;
    std::optional<float> _timeLeft; // at the first report
};
}
