#pragma once

#include "economy/coins/coins_top_panel_controller.h"
#include "economy/shop/i_purchase_request_invoker.h"
#include "economy/shop/results/purchase_result_popups.h"

namespace velmora
{
// Opens the coin shop for whoever asks, and passes on what the player picks there.
class PurchaseRequestInvoker : public IPurchaseRequestInvoker, public IInitializable
{
public:
    PurchaseRequestInvoker(CancellationToken lifetimeToken, PaymentPageWindowPresenter& page,
                           PaymentPageFlowEndNotifier& flow, IGameStore& store,
                           Lazy<LobbyInitializedActionsQueue> queue)
        : _lifetimeToken(std::move(lifetimeToken))
        , _page(page)
        , _flow(flow)
        , _store(store)
        , _queue(std::move(queue))
    {
    }
    void Initialize() override;
    bool IsReady() const override { return _store.IsInitialized(); }
    void RequestPurchase(PopupOpeningTrigger trigger) override;

private:
    Task<> ShowPaymentPageAsync(PopupOpeningTrigger trigger, CancellationToken token);
    void OnBuyButtonClicked(const PaymentPageItem& item);
    void OnCloseButtonClicked() { RequestCancelled(); }
    void OnFlowEnded() { RequestEnded(); }

    CancellationToken _lifetimeToken;
    PaymentPageWindowPresenter& _page;
    PaymentPageFlowEndNotifier& _flow;
    IGameStore& _store;
    Lazy<LobbyInitializedActionsQueue> _queue;
};

// The plus beside the coins leads to the shop, once the store is there. The counter makes way for the shop.
class CoinsTopPanelActivityPaymentsController : public IInitializable
{
public:
    CoinsTopPanelActivityPaymentsController(CoinsTopPanelController& coins, IPurchaseRequestInvoker& requests,
                                            IGameStoreNotifier& store, PaymentPageWindowPresenter& page)
        : _coins(coins)
        , _requests(requests)
        , _store(store)
        , _page(page)
    {
    }
    void Initialize() override;

private:
    void AllowPlusButton() { _coins.SetPlusButtonAllowed(true); }
    void OnPlusButtonClicked() { _requests.RequestPurchase(PopupOpeningTrigger::CoinsButton); }
    void OnWindowOpening() { _coins.ChangePriority(PanelPriority::None); }
    void OnWindowClosing();

    CoinsTopPanelController& _coins;
    IPurchaseRequestInvoker& _requests;
    IGameStoreNotifier& _store;
    PaymentPageWindowPresenter& _page;
};
}
