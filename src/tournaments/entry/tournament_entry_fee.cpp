/*
 * Keeps a paid entry fee in the preferences under two keys until it is used up or given back. Hold
 * overwrites, so a second call replaces the amounts instead of adding to them.
 */
#include "tournaments/entry/tournament_entry_fee.h"

namespace velmora
{
void TournamentEntryFee::Hold(int coins, int tickets)
{
    _preferences.SetInt(CoinsKey, coins);
    _preferences.SetInt(TicketsKey, tickets);
}

void TournamentEntryFee::GiveBack()
{
    int coins = _preferences.GetInt(CoinsKey);
    int tickets = _preferences.GetInt(TicketsKey);
    // The amounts are read first because this deletes both keys.
    Use();
    GiveBack(coins, tickets);
}

void TournamentEntryFee::GiveBack(int coins, int tickets)
{
    _coins.TryAdd(coins, CurrencyType::Free, GoodsChangeReason::Tournaments, GoodsChangeSubReason::TournamentEntryFee);
    _tickets.SetUserTickets(_tickets.UserTickets() + tickets);
}

void TournamentEntryFee::Use()
{
    _preferences.DeleteKey(CoinsKey);
    _preferences.DeleteKey(TicketsKey);
}
}
