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
    _payload = {Guid::Random(), _activeLevel.TournamentId(), _activeLevel.Score(),
                _activeLevel.StartTime().value_or(DateTime())};
    _payload->CostCoins = _activeLevel.CostCoins();
    _payload->CostTickets = _activeLevel.CostTickets();
    _history.Add(*_payload);
    _activeLevel.Clear();
}
}
