/*
 * Takes tickets from the player and reports it, or shows a popup and answers false when there are
 * too few.
 */
#include "economy/tickets/tournament_tickets_provider.h"

#include "analytics/server_log_fields.h"
#include "economy/goods/goods_report.h"

namespace velmora
{
Task<bool> TournamentTicketsProvider::TrySpend(int amount, PopupOpeningTrigger, GoodsChangeReason reason,
                                               GoodsChangeSubReason subReason)
{
    // Subtracting a negative amount would add tickets: -3 would turn 5 into 8.
    if (amount < 0)
        co_return false;
    if (_inventory.UserTickets() < amount)
    {
        co_await ShowOutOfTicketsPopup();
        co_return false;
    }
    // Nothing is awaited between the check and this line, so the balance checked is the one
    // reduced.
    _inventory.SetUserTickets(_inventory.UserTickets() - amount);
    AnalyticsEventParametersBuilder report;
    report.AddOrSetParameter(ServerLogFields::TournamentTickets, amount);
    SetGoodsChange(report, CurrencyType::Soft, reason, subReason);
    _sendAnalyticsController.TrackEvent(AnalyticsEvent::GoodsSpent, std::move(report));
    co_return true;
}

Task<> TournamentTicketsProvider::ShowOutOfTicketsPopup()
{
    co_await _outOfTickets.ShowAsync(_lifetimeToken);
}
}
