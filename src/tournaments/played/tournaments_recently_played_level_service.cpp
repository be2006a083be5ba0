/*
 * Settles at the start what the last level left behind. A fee still held is given back and the
 * level cleared. Otherwise the level goes into the history, or its price is returned when its
 * tournament is unknown.
 */
#include "tournaments/played/tournaments_recently_played_level_service.h"

namespace velmora
{
void TournamentsRecentlyPlayedLevelService::Initialize()
{
    // They were on their way in when something ended the program.
    if (_fee.IsHeld())
    {
        _activeLevel.Clear();
        _fee.GiveBack();
    }
    if (_activeLevel.IsEmpty())
        return;
    if (auto tournament = _configurations.Find(_activeLevel.TournamentId()))
        Record(*tournament);
    else
        _fee.GiveBack(_activeLevel.CostCoins(), _activeLevel.CostTickets());
    _activeLevel.Clear();
}

void TournamentsRecentlyPlayedLevelService::Record(const TournamentConfiguration& tournament)
{
    _payload = {Guid::Random(), tournament.Hash(), _activeLevel.Score(), _activeLevel.StartTime().value_or(DateTime())};
    Tell("The board of a tournament is made", [&]
         { _payload->Board = _generator.Create(_payload->Score, _payload->Guid, tournament, _payload->StartTime); });
    // Added only after the attempt at the board, so that the history gets its copy with it.
    _history.Add(*_payload);
}
}
