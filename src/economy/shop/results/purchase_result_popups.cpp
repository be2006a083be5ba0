#include "economy/shop/results/purchase_result_popups.h"

#include "economy/goods/coins_formatter.h"
#include "ui/presenter_waits.h"

namespace velmora
{
namespace
{
const RegisterComponent<PurchaseSuccessPopup> PurchaseSuccessPopupRegistered;
constexpr int TournamentsScreen = 0;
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
    _rewards->Object().SetActive(!goods.empty());
    _rewards->ShowRewards(TaskProgressionGoodsPayload::Convert(goods), rewards);
}

void PurchaseSuccessPopupPresenter::InitView()
{
    // The page may have changed since the purchase began.
    auto* offer = _items.GetItem(_packageId);
    View()->SetupOfferCoins(offer ? offer->Coins : 0, _config);
    View()->SetupBundleRewards(offer && offer->HasGoods() ? _bundles.GetGoods(offer->GoodsBundleId) : GoodsPayloads{},
                               _rewards);
}

PurchaseFailPopupProperties::PurchaseFailPopupProperties(PurchaseFailureReason reason)
{
    bool isCancelled = reason == PurchaseFailureReason::UserCancelled;
    Title = isCancelled ? "Cancelled!" : "Failed!";
    Description = isCancelled ? "Your Purchase\nWas Cancelled" : "Your Purchase\nWas Failed";
}

void PurchaseFailPopupPresenter::InitView()
{
    auto& window = View()->Object();
    window.Find("Frame/Title/Text")->Require<Label>().SetText(Properties()->Title);
    window.Find("Frame/Text")->Require<Label>().SetText(Properties()->Description);
}

// ---- When it is over

void PaymentPageFlowEndNotifier::Initialize()
{
    _page.WindowOpening.Add(this, &PaymentPageFlowEndNotifier::OnWindowOpening);
    _page.CloseButtonClicked.Add(this, &PaymentPageFlowEndNotifier::NotifyFlowEnd);
    _success.WindowClosed.Add(this, &PaymentPageFlowEndNotifier::NotifyFlowEnd);
    _fail.WindowClosed.Add(this, &PaymentPageFlowEndNotifier::NotifyFlowEnd);
}

void PaymentPageFlowEndNotifier::NotifyFlowEnd()
{
    _isInProgress = false;
    PurchaseFlowEnded();
}

// ---- Which popup, and when

void PaymentResultPresenterProvider::Initialize()
{
    _store.PurchaseCompleted.Add(this, &PaymentResultPresenterProvider::OnPurchaseCompleted);
    _store.PurchaseFailed.Add(this, &PaymentResultPresenterProvider::OnPurchaseFailed);
}

void PaymentResultPresenterProvider::OnPurchaseCompleted(const MobileProduct& product, const StoreProduct&)
{
    _page.CloseAfterPurchase();
    if (product.PaymentFeatureType == PaymentFeatureType::PaymentPage)
        Show(_flow.IsInProgress(), [this, product] { return ShowSuccessAsync(product); });
    // The other features have words of their own. Who waits for the page, which has just closed, goes on.
    else if (_flow.IsInProgress())
        _flow.NotifyFlowEnd();
}

void PaymentResultPresenterProvider::OnPurchaseFailed(const MobileProduct& product, const StoreProduct&,
                                                      PurchaseFailureReason reason)
{
    _page.CloseAfterPurchase();
    Show(product.PaymentFeatureType != PaymentFeatureType::PiggyBank,
         [this, reason] { return ShowFailureAsync(reason); });
}

void PaymentResultPresenterProvider::Show(bool atOnce, std::function<Task<>()> popup)
{
    auto* queue = _queue.TryGet();
    if (atOnce || !queue || (_screens && _screens->CurrentIndex() == TournamentsScreen))
        Forget(popup());
    else
        queue->Enqueue([popup](CancellationToken) { return popup(); }, LobbyInitializedActionsQueue::PurchaseResult);
}

// Without its popup a flow would never end.
Task<> PaymentResultPresenterProvider::ShowSuccessAsync(MobileProduct product)
{
    _success.SetProduct(product);
    if (co_await _success.TryInstantiateAndOpenWindowAsync())
        co_await WaitWindowClosedAsync(_success, _lifetimeToken);
    else
        _flow.NotifyFlowEnd();
}

Task<> PaymentResultPresenterProvider::ShowFailureAsync(PurchaseFailureReason reason)
{
    if (co_await _fail.TryInstantiateAndOpenWindowAsync(std::make_shared<PurchaseFailPopupProperties>(reason)))
        co_await WaitWindowClosedAsync(_fail, _lifetimeToken);
    else
        _flow.NotifyFlowEnd();
}
}
