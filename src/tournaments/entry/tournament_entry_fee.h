#pragma once

#include "economy/coins/coins_provider.h"
#include "economy/tickets/tournament_tickets_inventory_model.h"

namespace velmora
{
// What the player has paid for a tournament whose level hasn't begun yet, saved. If it never begins they get it back,
// also when the program was killed on the way.
class TournamentEntryFee
{
public:
    TournamentEntryFee(IPlayerPrefsRepository& preferences, CoinsProvider& coins,
                       TournamentTicketsInventoryModel& tickets)
        : _preferences(preferences)
        , _coins(coins)
        , _tickets(tickets)
    {
    }

    bool IsHeld() const { return _preferences.HasKey(CoinsKey); }
    void Hold(int coins, int tickets);
    void GiveBack();
    // Of one that can't have results any more.
    void GiveBack(int coins, int tickets);
    // The level has begun.
    void Use();

private:
    static constexpr const char* CoinsKey = "Tournaments.PaidCoins";
    static constexpr const char* TicketsKey = "Tournaments.PaidTickets";

    IPlayerPrefsRepository& _preferences;
    CoinsProvider& _coins;
    TournamentTicketsInventoryModel& _tickets;
};
}
