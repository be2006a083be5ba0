/*
 * Runs an offer from its popup to the end of the purchase. ShowPopupAsync is the main path: it
 * opens the popup, waits for it to close, then for the store, then for the result windows.
 * Meanwhile the buy button and the store's events act from outside through _buying, which is set
 * while an answer is due. FlowEnded is raised when that path is left.
 */
#include "offers/personal/personal_offer_activity_controller.h"

#include "engine/screens/window_layer.h"
#include "ui/presenter_waits.h"

namespace velmora
{
namespace
{
constexpr double SecondsToWaitForStore = 10;
}

void PersonalOfferActivityController::Initialize()
{
    _popup.BuyButtonClicked.Add(this, &PersonalOfferActivityController::OnBuyButtonClicked);
    _notifier.PurchaseCompleted.Add(this, [this](auto& product, auto&) { OnPurchaseEnded(product); });
    _notifier.PurchaseFailed.Add(this, [this](auto& product, auto&, auto) { OnPurchaseEnded(product); });
    _notifier.PurchaseWaits.Add(this, [this](auto& product, auto&) { OnPurchaseEnded(product); });
}

Task<> PersonalOfferActivityController::ShowPopupAsync(PersonalOfferConfigVo offer, CancellationToken token)
{
    // Taken before the popup opens: once this window is on top again, nothing of the purchase
    // covers it any more.
    auto* behind = _frame->Windows().CurrentWindow();
    _isShowing = true;
    _token = token;
    // Runs on each way out, also when the popup didn't open or the token was cancelled, so
    // _isShowing can't stay set.
    Disposable end(WhileAlive(this,
                              [this, offer]
                              {
                                  _isShowing = false;
                                  FlowEnded(offer);
                              }));
    if (!co_await _popup.TryOpenWindowAsync(offer, token))
        co_return;
    co_await WaitWindowClosedAsync(_popup, token);
    co_await WaitForStoreAsync(behind, token);
    co_await WaitUntil([this] { return !_success.IsWindowOpenOrOpening() && !_fail.IsWindowOpenOrOpening(); }, token);
}

// It may ask for a long time whether the player means it. Where nobody is asked any more, no answer will come.
Task<> PersonalOfferActivityController::WaitForStoreAsync(WindowController* behind, CancellationToken token)
{
    auto isOver = [this, behind]
    {
        auto* current = _frame->Windows().CurrentWindow();
        // Any one of these is enough: the store has answered, no window is left, or the one from
        // before the offer is back on top.
        return !_buying || !current || current == behind;
    };
    if (_buying)
        co_await WaitUntil(isOver, token);
}

void PersonalOfferActivityController::OnBuyButtonClicked(const PersonalOfferConfigVo& offer)
{
    _popup.LockView();
    // Made from the flow's token, so that leaving the flow also ends the timeout.
    _buying = CancellationSource{_token};
    Forget(GiveUpAsync(_buying->Token()));
    _store.BuyItem(offer.PackageId, PaymentFeatureType::PersonalOffer);
}

// The player isn't kept at an offer that the store says nothing about.
Task<> PersonalOfferActivityController::GiveUpAsync(CancellationToken token)
{
    co_await Delay(SecondsToWaitForStore, token);
    _popup.UnlockView();
    // Closing the popup leaves _buying set, so ShowPopupAsync goes on waiting while a window of
    // the store may still be open.
    if (_popup.IsWindowOpen())
        _popup.CloseWindow(true);
}

void PersonalOfferActivityController::OnPurchaseEnded(const MobileProduct& product)
{
    if (product.PaymentFeatureType != PaymentFeatureType::PersonalOffer)
        return;
    // Emptied before it is cancelled, so that whatever resumes on the cancellation finds no
    // purchase pending.
    if (auto buying = std::exchange(_buying, {}))
        buying->Cancel();
    if (_popup.IsWindowOpen())
        _popup.CloseWindow(true);
}

void PersonalOfferActivityController::ShowSuccess(int coins, GoodsPayloads goods)
{
    auto bought = std::make_shared<PurchaseSuccessPopupProperties>(coins, std::move(goods));
    // The goods are shared with the lambda because the popup's turn may come long after this call
    // has returned.
    auto show = [this, bought](CancellationToken token) { return ShowSuccessAsync(bought, std::move(token)); };
    // During an offer the result belongs to its flow, which waits for this window to close. A
    // purchase reported at another time lines up with the lobby's other popups.
    if (_isShowing)
        _turns.ShowAtOnce(show);
    else
        _turns.Show(show, LobbyInitializedActionsQueue::PurchaseResult);
}

Task<> PersonalOfferActivityController::ShowSuccessAsync(std::shared_ptr<PurchaseSuccessPopupProperties> bought,
                                                         CancellationToken token)
{
    co_await _success.ShowAsync(std::move(bought), {}, std::move(token));
}
}
