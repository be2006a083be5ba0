#pragma once

#include "foundation/preferences/player_prefs_repository.h"

namespace velmora
{
// The player's tickets, which tournaments cost.
class TournamentTicketsInventoryModel
{
public:
    explicit TournamentTicketsInventoryModel(IPlayerPrefsRepository& preferences)
        : _preferences(preferences)
    {
    }

    Event<int> UserTicketsChanged;

    int UserTickets() const { return _preferences.GetInt("Tournaments.UserTickets"); }
    void SetUserTickets(int tickets)
    {
        if (tickets == UserTickets())
            return;
        _preferences.SetInt("Tournaments.UserTickets", tickets);
        Tell("The player's tickets change", UserTicketsChanged, tickets);
    }

private:
    IPlayerPrefsRepository& _preferences;
};
}
