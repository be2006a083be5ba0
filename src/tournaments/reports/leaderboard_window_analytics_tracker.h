/*
 * Adds the board on screen to the events of the leaderboard window. Price, reward, place and score
 * come from the shared AddBoard, so these events describe a board in the same way as the report on
 * a finished tournament.
 */
#pragma once

#include "analytics/windows/popup_event_builder.h"
#include "analytics/windows/window_analytics_tracker.h"
#include "tournaments/leaderboard/leaderboard_window_presenter.h"
#include "tournaments/reports/tournaments_analytics_tracker.h"

namespace velmora
{
// Reports which place the player sees on a board, and what they take.
class LeaderboardWindowAnalyticsTracker : public WindowAnalyticsTracker<LeaderboardWindowPresenter>
{
public:
    LeaderboardWindowAnalyticsTracker(LeaderboardWindowPresenter& presenter, ISendAnalyticsController& analytics,
                                      BiIdProvider& biIds, const TournamentsModel& tournaments)
        : WindowAnalyticsTracker(presenter, analytics, biIds)
        , _tournaments(tournaments)
    {
    }

protected:
    void FillOpenEventParameters(Builder& builder) override
    {
        // Without properties there is no board to tell of, and the builder stays as it is.
        if (auto shown = Presenter().Properties())
            AddBoard(builder, shown->Leaderboard, _tournaments);
    }
    void FillSucceedEventParameters(Builder& builder) override
    {
        // Success repeats what opening told, then adds the text of the button, if there is still a
        // view.
        FillOpenEventParameters(builder);
        if (auto view = Presenter().View())
            PopupEventBuilder::SetProceedButtonName(builder, view->ActiveButtonText());
    }

private:
    const TournamentsModel& _tournaments;
};
}
