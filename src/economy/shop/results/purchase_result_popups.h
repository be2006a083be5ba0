#pragma once

#include "economy/shop/payment_page/payment_page_window.h"
#include "ui/lobby/i_lobby_screens.h"
#include "ui/lobby/lobby_initialized_actions_queue.h"

namespace velmora
{
// What the player has just bought.
class PurchaseSuccessPopup : public BaseWindow
{
public:
    static void Describe(Fields<PurchaseSuccessPopup>& fields);

    void SetupOfferCoins(int coinsAmount, const PaymentPageItemViewConfig& config);
    void SetupBundleRewards(const GoodsPayloads& goods, const ITasksProgressionRewardItemViewProvider& rewards);

private:
    Ref<Label> _coins;
    Ref<Image> _coinsIcon;
    Ref<RewardRow> _rewards;
};

class PurchaseSuccessPopupPresenter : public BaseWindowPresenter<PurchaseSuccessPopup>
{
public:
    PurchaseSuccessPopupPresenter(UIFrame& frame, IPaymentPageItemService& items,
                                  IGoodsBundleConfigurationService& bundles, const PaymentPageItemViewConfig& config,
                                  ITasksProgressionRewardItemViewProvider& rewards)
        : BaseWindowPresenter(frame, "PurchaseSuccessPopup")
        , _items(items)
        , _bundles(bundles)
        , _config(config)
        , _rewards(rewards)
    {
    }
    void SetProduct(const MobileProduct& product) { _packageId = product.PackageId; }

protected:
    void InitView() override;

private:
    IPaymentPageItemService& _items;
    IGoodsBundleConfigurationService& _bundles;
    const PaymentPageItemViewConfig& _config;
    ITasksProgressionRewardItemViewProvider& _rewards;
    std::string _packageId;
};

struct PurchaseFailPopupProperties : WindowProperties
{
    explicit PurchaseFailPopupProperties(PurchaseFailureReason reason);
    std::string Title;
    std::string Description;
};

class PurchaseFailPopupPresenter : public BaseWindowPresenter<BaseWindow, PurchaseFailPopupProperties>
{
public:
    explicit PurchaseFailPopupPresenter(UIFrame& frame)
        : BaseWindowPresenter(frame, "PurchaseFailPopup")
    {
    }

protected:
    void InitView() override;
};

// Knows when the player is done with the coin shop: they closed it, or the word on what became of their purchase.
class PaymentPageFlowEndNotifier : public IInitializable
{
public:
    PaymentPageFlowEndNotifier(PaymentPageWindowPresenter& page, PurchaseSuccessPopupPresenter& success,
                               PurchaseFailPopupPresenter& fail)
        : _page(page)
        , _success(success)
        , _fail(fail)
    {
    }

    Event<> PurchaseFlowEnded;

    void Initialize() override;
    bool IsInProgress() const { return _isInProgress; }
    void NotifyFlowEnd();

private:
    void OnWindowOpening() { _isInProgress = true; }

    PaymentPageWindowPresenter& _page;
    PurchaseSuccessPopupPresenter& _success;
    PurchaseFailPopupPresenter& _fail;
    bool _isInProgress = false;
};

// Tells the player what became of a purchase: at once where they wait for it, else when the lobby's queue comes to it.
class PaymentResultPresenterProvider : public IInitializable
{
public:
    PaymentResultPresenterProvider(IGameStoreNotifier& store, PaymentPageWindowPresenter& page,
                                   PurchaseSuccessPopupPresenter& success, PurchaseFailPopupPresenter& fail,
                                   PaymentPageFlowEndNotifier& flow, ILobbyScreens* screens,
                                   Lazy<LobbyInitializedActionsQueue> queue, CancellationToken lifetimeToken)
        : _store(store)
        , _page(page)
        , _success(success)
        , _fail(fail)
        , _flow(flow)
        , _screens(screens)
        , _queue(std::move(queue))
        , _lifetimeToken(std::move(lifetimeToken))
    {
    }
    void Initialize() override;

private:
    void OnPurchaseCompleted(const MobileProduct& product, const StoreProduct& storeProduct);
    void OnPurchaseFailed(const MobileProduct& product, const StoreProduct& storeProduct, PurchaseFailureReason reason);
    Task<> ShowSuccessAsync(MobileProduct product);
    Task<> ShowFailureAsync(PurchaseFailureReason reason);
    void Show(bool atOnce, std::function<Task<>()> popup);

    IGameStoreNotifier& _store;
    PaymentPageWindowPresenter& _page;
    PurchaseSuccessPopupPresenter& _success;
    PurchaseFailPopupPresenter& _fail;
    PaymentPageFlowEndNotifier& _flow;
    ILobbyScreens* _screens;
    Lazy<LobbyInitializedActionsQueue> _queue;
    CancellationToken _lifetimeToken;
};
}
