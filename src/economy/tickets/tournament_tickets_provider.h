/*
 * Spends tournament tickets behind the common interface for goods. The balance lives in the
 * inventory model, which tells its listeners about changes, while the provider adds the check, the
 * popup and the report.
 */
#pragma once

#include "economy/coins/coins_provider.h"
#include "economy/tickets/tournament_tickets_inventory_model.h"
#include "ui/windows/base_window_presenter.h"

namespace velmora
{
// Tells the player where tickets come from.
class OutOfTicketsPopupPresenter : public BaseWindowPresenter<>
{
public:
    explicit OutOfTicketsPopupPresenter(UIFrame& frame)
        : BaseWindowPresenter(frame, "OutOfTicketsPopup")
    {
    }
};

// Spends the player's tickets.
class TournamentTicketsProvider : public IGoodsProvider
{
public:
    TournamentTicketsProvider(TournamentTicketsInventoryModel& inventory, OutOfTicketsPopupPresenter& outOfTickets,
                              ISendAnalyticsController& sendAnalyticsController, CancellationToken lifetimeToken)
        : _inventory(inventory)
        , _outOfTickets(outOfTickets)
        , _sendAnalyticsController(sendAnalyticsController)
        , _lifetimeToken(std::move(lifetimeToken))
    {
    }

    // The answer is true only when the tickets are gone from the balance. When there are too few,
    // it comes after the popup is closed, so a caller waits that long.
    Task<bool> TrySpend(int amount, PopupOpeningTrigger popupOpeningTrigger, GoodsChangeReason reason,
                        GoodsChangeSubReason subReason) override;
    // Until the player has closed it.
    Task<> ShowOutOfTicketsPopup();

private:
    TournamentTicketsInventoryModel& _inventory;
    OutOfTicketsPopupPresenter& _outOfTickets;
    ISendAnalyticsController& _sendAnalyticsController;
    // Handed to the popup's wait, so that can end together with the owner of the token.
    CancellationToken _lifetimeToken;
};
}
