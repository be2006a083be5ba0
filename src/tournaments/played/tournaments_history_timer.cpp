/*
 * On each change of the clock, drops played tournaments that the model no longer knows and hands
 * the ended ones to the finisher.
 */
#include "tournaments/played/tournaments_history_timer.h"

#include "foundation/time/date_time_provider.h"

namespace velmora
{
bool TournamentsHistoryTimer::HasEnded(DateTime start, TimeSpan duration)
{
    // Entered at 10:00 with five minutes: 10:04 is still running, 10:05 has ended, and so has
    // 9:59.
    auto now = DateTimeProvider::Instance->Now();
    return now < start || now >= start + duration;
}

void TournamentsHistoryTimer::OnTimeChanged()
{
    // A copy, because Remove and TryFinish change the history during the loop.
    auto all = _history.HistoryPayloads();
    for (auto& [guid, played] : all)
    {
        auto* tournament = _model.TryGetValue(played.TournamentId);
        if (!tournament)
        {
            _logger.Warning("Cannot generate leaderboard because no more tournament with that id, tournamentId=\"{}\"",
                            played.TournamentId);
            _history.Remove(guid);
        }
        else if (HasEnded(played.StartTime, tournament->Duration))
        {
            auto configuration = tournament->TournamentConfiguration; // the list changes
            _finisher.TryFinish(played, *configuration);
        }
    }
}
}
