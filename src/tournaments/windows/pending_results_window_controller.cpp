/*
 * Puts the window about a tournament that still goes on into the lobby's queue, in two ways: by
 * itself after a tournament's level, and on request for a given tournament. Both end in OpenAsync.
 */
#include "tournaments/windows/pending_results_window_controller.h"

#include "tournaments/played/tournaments_history_timer.h"

namespace velmora
{
void PendingResultsWindowController::Initialize()
{
    if (_played.IsLastPlayedLevelTournamentLevel())
        _queue.Enqueue([this](CancellationToken token) { return CheckAndOpenAsync(std::move(token)); },
                       TournamentsLobbyActionsQueue::PendingResults);
}

void PendingResultsWindowController::EnqueueOpeningToEmptyQueue(const TournamentPayload& tournamentPayload)
{
    auto* played = _history.Find(tournamentPayload.Guid);
    // Without an entry in the history there is no score to show.
    if (_queue.IsExecuting() || !played)
        return;
    // Name and score are copied now, since the action runs later, when payload and history entry
    // may have changed.
    _queue.Enqueue(
        [this, name = tournamentPayload.TournamentConfiguration->Name, score = played->Score](CancellationToken token)
        { return OpenAsync(name, score, std::move(token)); }, TournamentsLobbyActionsQueue::PendingResults);
}

Task<> PendingResultsWindowController::CheckAndOpenAsync(CancellationToken token)
{
    // Read without a check: Initialize() queues this only after a tournament's level.
    auto& played = *_played.Payload();
    auto* tournament = _model.TryGetValue(played.TournamentId);
    // Checked when the queue gets here, not when the entry was added. The window opens only if the
    // tournament is known, has no leaderboard yet and hasn't run out.
    if (tournament && !_boards.Find(played.Guid) &&
        !TournamentsHistoryTimer::HasEnded(played.StartTime, tournament->Duration))
        co_await OpenAsync(tournament->TournamentConfiguration->Name, played.Score, std::move(token));
}

Task<> PendingResultsWindowController::OpenAsync(std::string name, int score, CancellationToken token)
{
    auto result = std::make_shared<PendingResultsWindowProps>(std::move(name), score);
    co_await _window.ShowAsync(std::move(result), {}, std::move(token));
}
}
