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

    // Won in a level, and yet to be shown in the lobby.
    int TicketsReceivedFromLevelToIndicate() const
    {
        return _preferences.GetInt("Tournaments.TicketsReceivedFromLevel");
    }
    void SetTicketsReceivedFromLevelToIndicate(int tickets)
    {
        _preferences.SetInt("Tournaments.TicketsReceivedFromLevel", tickets);
    }

    // The player was told once that they have enough for a tournament.
    bool IsTicketsIndicationTooltipShown() const { return _preferences.GetBoolean(TooltipShownKey, false); }
    void UpdateTicketsIndicationTooltipShown() { _preferences.SetBoolean(TooltipShownKey, true); }

private:
    static constexpr const char* TooltipShownKey = "Tournaments.IsTicketsIndicationTooltipShown";

    IPlayerPrefsRepository& _preferences;
};
}
