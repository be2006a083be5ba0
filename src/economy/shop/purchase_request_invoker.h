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
    PurchaseRequestInvoker(PaymentPageWindowPresenter& page, PaymentPageFlowEndNotifier& flow, IGameStore& store,
                           PopupTurns& turns)
        : _page(page)
        , _flow(flow)
        , _store(store)
        , _turns(turns)
    {
    }
    void Initialize() override;
    bool IsReady() const override { return _store.IsInitialized(); }
    void RequestPurchase(PopupOpeningTrigger trigger) override;

private:
    struct PlaceInLine
    {
    };
    Task<> ShowPaymentPageAsync(PopupOpeningTrigger trigger, CancellationToken token);
    void OnBuyButtonClicked(const PaymentPageItem& item);
    void OnCloseButtonClicked() { RequestCancelled(); }
    void OnFlowEnded() { RequestEnded(); }

    PaymentPageWindowPresenter& _page;
    PaymentPageFlowEndNotifier& _flow;
    IGameStore& _store;
    PopupTurns& _turns;
    std::weak_ptr<PlaceInLine> _waiting; // a request for its turn in the lobby
};

// The plus beside the coins leads to the shop, once the store is there. The counter makes way for the shop, and for the
// word on what became of a purchase.
class CoinsTopPanelActivityPaymentsController : public IInitializable
{
public:
    CoinsTopPanelActivityPaymentsController(CoinsTopPanelController& coins, IPurchaseRequestInvoker& requests,
                                            IGameStoreNotifier& store, PaymentPageWindowPresenter& page,
                                            PurchaseSuccessPopupPresenter& success, PurchaseFailPopupPresenter& fail,
                                            PaymentPageFlowEndNotifier& flow)
        : _coins(coins)
        , _requests(requests)
        , _store(store)
        , _windows{&page, &success, &fail}
        , _flow(flow)
    {
    }
    void Initialize() override;

private:
    void AllowPlusButton() { _coins.SetPlusButtonAllowed(true); }
    void OnPlusButtonClicked() { _requests.RequestPurchase(PopupOpeningTrigger::CoinsButton); }
    void OnWindowOpening();
    void OnFlowEnded() { _away.Dispose(); }

    CoinsTopPanelController& _coins;
    IPurchaseRequestInvoker& _requests;
    IGameStoreNotifier& _store;
    std::vector<IUIFrameWindowPresenter*> _windows;
    PaymentPageFlowEndNotifier& _flow;
    Disposable _away;
};
}
