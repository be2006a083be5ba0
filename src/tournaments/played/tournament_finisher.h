#pragma once

#include "tournaments/leaderboard/leaderboard_payload_generator.h"
#include "tournaments/played/tournaments_history_model.h"

namespace velmora
{
// Ends a played tournament: its board takes its place.
class TournamentFinisher
{
public:
    TournamentFinisher(const LeaderboardPayloadGenerator& generator, LeaderboardPayloadService& boards,
                       TournamentsHistoryModel& history)
        : _generator(generator)
        , _boards(boards)
        , _history(history)
    {
    }

    // One whose board can't be made stays as it is, until the lobby begins anew.
    bool TryFinish(TournamentsHistoryModel::HistoryPayload played,
                   const TournamentConfiguration& tournamentConfiguration);

private:
    const LeaderboardPayloadGenerator& _generator;
    LeaderboardPayloadService& _boards;
    TournamentsHistoryModel& _history;
    OrderedSet<Guid> _failed;
};
}
