#pragma once

#include "foundation/time/time_ticker.h"
#include "tournaments/played/tournament_finisher.h"
#include "tournaments/played/tournaments_model.h"

namespace velmora
{
// Ends the tournaments whose time is over.
class TournamentsHistoryTimer : public IInitializable
{
public:
    TournamentsHistoryTimer(TimeTicker& ticker, TournamentsHistoryModel& history, const TournamentsModel& model,
                            TournamentFinisher& finisher)
        : _ticker(ticker)
        , _history(history)
        , _model(model)
        , _finisher(finisher)
    {
    }

    void Initialize() override { _ticker.TimeChanged.Add(this, &TournamentsHistoryTimer::OnTimeChanged); }
    // Also when the clock was put back to before the player entered.
    static bool HasEnded(DateTime start, TimeSpan duration);

private:
    void OnTimeChanged();

    TimeTicker& _ticker;
    TournamentsHistoryModel& _history;
    const TournamentsModel& _model;
    TournamentFinisher& _finisher;
    DravoLoggerOf<TournamentsHistoryTimer> _logger;
};
}
