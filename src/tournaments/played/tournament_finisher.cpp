/*
 * Turns a played tournament into a leaderboard, with the stored board if there is one and a
 * generated one otherwise. A guid that fails is remembered, so it is tried and logged once.
 */
#include "tournaments/played/tournament_finisher.h"

namespace velmora
{
bool TournamentFinisher::TryFinish(TournamentsHistoryModel::HistoryPayload played,
                                   const TournamentConfiguration& tournamentConfiguration)
{
    if (_failed.Contains(played.Guid))
        return false;
    LeaderboardPayload board;
    try
    {
        board = played.Board ? *played.Board
                             : _generator.Create(played.Score, played.Guid, tournamentConfiguration, played.StartTime);
    }
    catch (const std::exception& error)
    {
        LogError("The board of \"{}\" can't be made: {}", tournamentConfiguration.Name, error.what());
        _failed.Add(played.Guid);
        return false;
    }
    // In this order: as long as both are there, there are two of it.
    _history.Remove(played.Guid);
    // Added first, the board would get no card, as the model still holds its guid, and the removal
    // would then take the old card.
    _boards.Add(std::move(board));
    return true;
}
}
