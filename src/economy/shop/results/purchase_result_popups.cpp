/*
 * Shows how a purchase went and decides when the whole purchase flow is over. An answer from the
 * store closes the page, picks the popup and shows it at once or in its turn in the lobby. The
 * flow ends when that popup closes, when the player closes the page without a result, or when the
 * popup can't be shown. Everybody who waits for the shop relies on that end, so each path here has
 * to reach it.
 */
#include "economy/shop/results/purchase_result_popups.h"

#include "economy/goods/coins_formatter.h"

namespace velmora
{
namespace
{
const RegisterComponent<PurchaseSuccessPopup> PurchaseSuccessPopupRegistered;
}

// ---- The popups

void PurchaseSuccessPopup::Describe(Fields<PurchaseSuccessPopup>& fields)
{
    fields.Of<BaseWindow>();
    fields("coins", &PurchaseSuccessPopup::_coins)("coinsIcon", &PurchaseSuccessPopup::_coinsIcon);
    fields("rewards", &PurchaseSuccessPopup::_rewards);
}

void PurchaseSuccessPopup::SetupOfferCoins(int coinsAmount, const PaymentPageItemViewConfig& config)
{
    _coins->SetText(CoinsFormatter::Format(coinsAmount));
    _coinsIcon->SetSprite(Sprite(config.GetCoinsIcon(coinsAmount)));
}

void PurchaseSuccessPopup::SetupBundleRewards(const GoodsPayloads& goods,
                                              const ITasksProgressionRewardItemViewProvider& rewards)
{
    // A purchase of coins alone has no goods, and its row is hidden.
    _rewards->Object().SetActive(!goods.empty());
    _rewards->ShowRewards(TaskProgressionGoodsPayload::Convert(goods), rewards);
}

void PurchaseSuccessPopupPresenter::InitView()
{
    View()->SetupOfferCoins(Properties()->Coins, _config);
    View()->SetupBundleRewards(Properties()->Goods, _rewards);
}

PurchaseFailPopupProperties::PurchaseFailPopupProperties(PurchaseFailureReason reason)
{
    // Only a cancellation by the player has its own words; all other reasons share the second
    // text.
    bool isCancelled = reason == PurchaseFailureReason::UserCancelled;
    Title = isCancelled ? "Cancelled!" : "Failed!";
    Description = isCancelled ? "Your Purchase\nWas Cancelled" : "Your Purchase\nWas Failed";
}

void PurchaseFailPopupPresenter::InitView()
{
    auto& window = View()->Object();
    // Both labels are found by their path, so renaming these objects in the popup's layout breaks
    // it.
    window.Find("Frame/Title/Text")->Require<Label>().SetText(Properties()->Title);
    window.Find("Frame/Text")->Require<Label>().SetText(Properties()->Description);
}

// ---- When it is over

void PaymentPageFlowEndNotifier::Initialize()
{
    // A page opened by other means than a request starts a flow too.
    _page.WindowOpening.Add(this, &PaymentPageFlowEndNotifier::NotifyFlowStart);
    _page.CloseButtonClicked.Add(this, &PaymentPageFlowEndNotifier::NotifyFlowEnd);
    _page.WindowClosed.Add(this, &PaymentPageFlowEndNotifier::OnPageClosed);
    _success.WindowClosed.Add(this, &PaymentPageFlowEndNotifier::NotifyFlowEnd);
    _fail.WindowClosed.Add(this, &PaymentPageFlowEndNotifier::NotifyFlowEnd);
}

// The flag is cleared before the event, so a listener that asks for the shop again isn't turned
// away. The event is raised even if no flow was running: a result popup can open on its own, and
// the coin counter that made way for it comes back only with this event.
void PaymentPageFlowEndNotifier::NotifyFlowEnd()
{
    _isInProgress = false;
    PurchaseFlowEnded();
}

// However that came. After a purchase, the word on it is still to be read.
void PaymentPageFlowEndNotifier::OnPageClosed()
{
    // After the close button the flow is already over, so the end isn't reported twice. If a
    // result popup is open or opening, its own closing ends the flow instead.
    if (_isInProgress && !_success.IsWindowOpenOrOpening() && !_fail.IsWindowOpenOrOpening())
        NotifyFlowEnd();
}

// ---- Which popup, and when

void PaymentResultPresenterProvider::Initialize()
{
    // Remembers that a purchase was begun since the game started or since the last result, which
    // OnPurchaseWaits needs to know.
    _store.PurchaseInitialized.Add(this, [this] { _isAsked = true; });
    _store.PurchaseCompleted.Add(this, &PaymentResultPresenterProvider::OnPurchaseCompleted);
    _store.PurchaseFailed.Add(this, &PaymentResultPresenterProvider::OnPurchaseFailed);
    _store.PurchaseWaits.Add(this, &PaymentResultPresenterProvider::OnPurchaseWaits);
}

void PaymentResultPresenterProvider::OnPurchaseCompleted(const MobileProduct& product, const StoreProduct&)
{
    _isAsked = false;
    _page.CloseAfterPurchase();
    auto* seller = IPurchaseProcessor::Find(_sellers, PaymentFeatureType::PaymentPage);
    if (product.PaymentFeatureType == PaymentFeatureType::PaymentPage && seller)
    {
        // Worked out now and shared with the step, because the popup may have to wait for its
        // turn.
        auto bought = std::make_shared<PurchaseSuccessPopupProperties>(seller->PurchasedCoins(product, true),
                                                                       seller->PurchasedGoods(product));
        Show(_flow.IsInProgress(), [this, bought](CancellationToken token) { return ShowSuccessAsync(bought, token); });
    }
    // The other features have words of their own. Who waits for the page, which has just closed, goes on.
    else if (_flow.IsInProgress())
        _flow.NotifyFlowEnd();
}

void PaymentResultPresenterProvider::OnPurchaseFailed(const MobileProduct& product, const StoreProduct&,
                                                      PurchaseFailureReason reason)
{
    ShowFailure(product, std::make_shared<PurchaseFailPopupProperties>(reason));
}

// Once: the store comes again with it at every start, until it can be given.
void PaymentResultPresenterProvider::OnPurchaseWaits(const MobileProduct& product, const StoreProduct&)
{
    // A paid purchase that the store brings up again at start finds the flag unset and shows
    // nothing. One the player has just made shows the popup, and ShowFailure clears the flag.
    if (_isAsked)
        ShowFailure(product, std::make_shared<PurchaseFailPopupProperties>(
                                 "One moment!", "Your purchase is paid\nand will come soon"));
}

// Serves all features, unlike the success popup, which is for the payment page only.
void PaymentResultPresenterProvider::ShowFailure(const MobileProduct& product,
                                                 std::shared_ptr<PurchaseFailPopupProperties> why)
{
    _isAsked = false;
    _page.CloseAfterPurchase();
    auto* seller = IPurchaseProcessor::Find(_sellers, product.PaymentFeatureType);
    // The lobby's line is used only when nobody is waiting: no flow is running, and the feature
    // has a seller that isn't awaited. A failure during a flow must come at once, since the flow
    // goes on until its popup closes.
    Show(_flow.IsInProgress() || !seller || seller->IsAwaited(),
         [this, why](CancellationToken token) { return ShowFailureAsync(why, token); });
}

void PaymentResultPresenterProvider::Show(bool atOnce, PopupTurns::Step popup)
{
    if (atOnce)
        _turns.ShowAtOnce(popup);
    else
        _turns.Show(std::move(popup), LobbyInitializedActionsQueue::PurchaseResult);
}

// Without its popup a flow would never end.
Task<> PaymentResultPresenterProvider::ShowSuccessAsync(std::shared_ptr<PurchaseSuccessPopupProperties> bought,
                                                        CancellationToken token)
{
    // If the popup wasn't shown and none is open or opening, no closing will follow, so the flow
    // is ended here. If one is there already, its closing does that.
    if (!co_await _success.ShowAsync(std::move(bought), {}, std::move(token)) && !_success.IsWindowOpenOrOpening())
        _flow.NotifyFlowEnd();
}

Task<> PaymentResultPresenterProvider::ShowFailureAsync(std::shared_ptr<PurchaseFailPopupProperties> why,
                                                        CancellationToken token)
{
    // The same rule as for success: the flow is ended here only if no fail popup is left to end it
    // by closing.
    if (!co_await _fail.ShowAsync(std::move(why), {}, std::move(token)) && !_fail.IsWindowOpenOrOpening())
        _flow.NotifyFlowEnd();
}
}
