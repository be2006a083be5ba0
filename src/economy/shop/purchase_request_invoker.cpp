/*
 * Opens the shop at once or when its turn in the lobby comes, and hands the chosen package to the
 * store. A request starts a flow, opens the page and then waits until the flow is over, not just
 * until the page closes. The second class keeps the coin counter out of the way for as long.
 */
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
    // One shop is enough. Its end is the end for everybody who asked.
    if (_flow.IsInProgress())
        return;
    // Who asks from within a popup of the queue can't wait for its end.
    bool asksFromPopup =
        trigger == PopupOpeningTrigger::LobbyScreensButton || trigger == PopupOpeningTrigger::BuyPreLevelBoosterPopup;
    // Without a line there is no turn to wait for, so the shop opens now as well.
    if (asksFromPopup || !_turns.Line())
        return _turns.ShowAtOnce([=, this](CancellationToken token) { return ShowPaymentPageAsync(trigger, token); });
    // One place in the line is enough. Only the queued step keeps it alive, so if the step is
    // dropped, the next request can queue again.
    if (!_waiting.expired())
        return;
    auto place = std::make_shared<PlaceInLine>();
    _waiting = place;
    _turns.Show(
        [=, this](CancellationToken token)
        {
            // Somebody may have seen the shop meanwhile.
            return _waiting.lock() == place ? ShowPaymentPageAsync(trigger, token) : DoneTask();
        },
        LobbyInitializedActionsQueue::PaymentPage);
}

Task<> PurchaseRequestInvoker::ShowPaymentPageAsync(PopupOpeningTrigger trigger, CancellationToken token)
{
    // Outdates a request that is still in line: its step no longer finds its own place here and
    // does nothing.
    _waiting.reset();
    _flow.NotifyFlowStart();
    bool isOpen = co_await _page.TryInstantiateAndOpenWindowAsync(nullptr, std::string(EnumName(trigger)), token);
    // Whoever asked waits for the end of it.
    if (!isOpen && !_page.IsWindowOpen())
        co_return _flow.NotifyFlowEnd();
    // The flow may have ended while the window was opening; waiting then would miss the event.
    if (_flow.IsInProgress())
        co_await WaitForEvent(_flow.PurchaseFlowEnded, token);
}

void PurchaseRequestInvoker::OnBuyButtonClicked(const PaymentPageItem& item)
{
    _store.BuyItem(item.PackageId, PaymentFeatureType::PaymentPage);
}

void CoinsTopPanelActivityPaymentsController::Initialize()
{
    // The store may have been ready before this runs, and then Initialized has already gone by.
    if (_requests.IsReady())
        AllowPlusButton();
    _store.Initialized.Add(this, &CoinsTopPanelActivityPaymentsController::AllowPlusButton);
    _coins.PlusButtonClicked.Add(this, &CoinsTopPanelActivityPaymentsController::OnPlusButtonClicked);
    for (auto* window : _windows)
        window->WindowOpening.Add(this, &CoinsTopPanelActivityPaymentsController::OnWindowOpening);
    _flow.PurchaseFlowEnded.Add(this, &CoinsTopPanelActivityPaymentsController::OnFlowEnded);
}

// A flow can open several of these windows, first the page and then a result. The counter steps
// back once, for the first, and returns when the flow ends.
void CoinsTopPanelActivityPaymentsController::OnWindowOpening()
{
    if (!_away)
        _away = _coins.StepBack();
}
}
