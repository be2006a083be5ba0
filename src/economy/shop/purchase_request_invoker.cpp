#include "economy/shop/purchase_request_invoker.h"

#include "engine/base/enum_names.h"
#include "engine/tasks/waits.h"

namespace velmora
{
void PurchaseRequestInvoker::Initialize()
{
    _page.CloseButtonClicked.Add(this, &PurchaseRequestInvoker::OnCloseButtonClicked);
    _page.BuyButtonClicked.Add(this, &PurchaseRequestInvoker::OnBuyButtonClicked);
    _flow.PurchaseFlowEnded.Add(this, &PurchaseRequestInvoker::OnFlowEnded);
}

void PurchaseRequestInvoker::RequestPurchase(PopupOpeningTrigger trigger)
{
    // Who asks from within a popup of the queue can't wait for its end.
    bool asksFromPopup =
        trigger == PopupOpeningTrigger::LobbyScreensButton || trigger == PopupOpeningTrigger::BuyPreLevelBoosterPopup;
    auto* queue = asksFromPopup ? nullptr : _queue.TryGet();
    if (queue)
        queue->Enqueue([this, trigger](CancellationToken token) { return ShowPaymentPageAsync(trigger, token); },
                       LobbyInitializedActionsQueue::PaymentPage);
    else
        Forget(ShowPaymentPageAsync(trigger, _lifetimeToken));
}

Task<> PurchaseRequestInvoker::ShowPaymentPageAsync(PopupOpeningTrigger trigger, CancellationToken token)
{
    // Whoever asked waits for the end of it.
    if (!co_await _page.TryInstantiateAndOpenWindowAsync(nullptr, std::string(EnumName(trigger)), token))
        co_return _flow.NotifyFlowEnd();
    if (_flow.IsInProgress())
        co_await WaitForEvent(_flow.PurchaseFlowEnded, token);
}

void PurchaseRequestInvoker::OnBuyButtonClicked(const PaymentPageItem& item)
{
    _store.BuyItem(item.PackageId, PaymentFeatureType::PaymentPage);
}

void CoinsTopPanelActivityPaymentsController::Initialize()
{
    if (_requests.IsReady())
        AllowPlusButton();
    _store.Initialized.Add(this, &CoinsTopPanelActivityPaymentsController::AllowPlusButton);
    _coins.PlusButtonClicked.Add(this, &CoinsTopPanelActivityPaymentsController::OnPlusButtonClicked);
    _page.WindowOpening.Add(this, &CoinsTopPanelActivityPaymentsController::OnWindowOpening);
    _page.WindowClosing.Add(this, &CoinsTopPanelActivityPaymentsController::OnWindowClosing);
}

// Back to where it was last wanted: the window it stood beside may have gone meanwhile.
void CoinsTopPanelActivityPaymentsController::OnWindowClosing()
{
    if (auto priority = _coins.Priority())
        _coins.ChangePriority(*priority);
}
}
