/*
 * Declares the controller that tells players that their tournament's results are still to come. It
 * only reads what was played, the boards and the history; what it changes is the queue, through
 * which both ways of opening the window go, so it doesn't open over another queued action.
 */
#pragma once

#include "tournaments/leaderboard/leaderboard_payload_service.h"
#include "tournaments/played/tournaments_model.h"
#include "tournaments/played/tournaments_recently_played_level_service.h"
#include "tournaments/screen/tournaments_lobby_actions_queue.h"
#include "tournaments/windows/tournament_messages.h"

namespace velmora
{
// Tells who comes from a tournament, or asks for its results, that it still goes on.
class PendingResultsWindowController : public IInitializable
{
public:
    PendingResultsWindowController(const TournamentsRecentlyPlayedLevelService& played, const TournamentsModel& model,
                                   const LeaderboardPayloadService& boards, const TournamentsHistoryModel& history,
                                   TournamentsLobbyActionsQueue& queue, PendingResultsWindowPresenter& window)
        : _played(played)
        , _model(model)
        , _boards(boards)
        , _history(history)
        , _queue(queue)
        , _window(window)
    {
    }

    // Adds an entry only when the last played level was a tournament's.
    void Initialize() override;
    // Does nothing while something else is shown.
    void EnqueueOpeningToEmptyQueue(const TournamentPayload& tournamentPayload);

private:
    // Decides at its turn in the queue whether the window is still needed.
    Task<> CheckAndOpenAsync(CancellationToken token);
    // Takes the name by value, because a coroutine may outlive its caller's string.
    Task<> OpenAsync(std::string name, int score, CancellationToken token);

    const TournamentsRecentlyPlayedLevelService& _played;
    const TournamentsModel& _model;
    // A board for the played Guid means that the results are there, so the window isn't shown on
    // return.
    const LeaderboardPayloadService& _boards;
    const TournamentsHistoryModel& _history;
    TournamentsLobbyActionsQueue& _queue;
    PendingResultsWindowPresenter& _window;
};
}
