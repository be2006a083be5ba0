/*
 * Declares the windows that tell a player how a purchase ended, and the two objects that link them
 * to the store and the coin shop. PaymentResultPresenterProvider has a handler for each ending a
 * purchase can have: completed, failed or waiting. It packs what is to be said into a properties
 * object and has a presenter show it. PaymentPageFlowEndNotifier holds the same page and popups,
 * and keeps the flag that says whether a purchase flow is still going on. Both keep plain
 * references to these presenters, which therefore have to live longer than they do.
 */
#pragma once

#include "economy/shop/payment_page/payment_page_window.h"
#include "foundation/sound/sound_names.h"
#include "ui/lobby/popup_turns.h"
#include "ui/windows/screen_ids.h"

namespace velmora
{
// What the player has just bought: coins, and goods that came with them.
struct PurchaseSuccessPopupProperties : WindowProperties
{
    // The goods come by value and are moved into place, so a caller that is done with its list can
    // hand it over without a copy.
    PurchaseSuccessPopupProperties(int coins, GoodsPayloads goods)
        : Coins(coins)
        , Goods(std::move(goods))
    {
    }
    int Coins;
    GoodsPayloads Goods;
};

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

// Says thank you for a purchase. A feature with a window of its own for that derives its own from this.
class PurchaseSuccessPopupPresenter : public BaseWindowPresenter<PurchaseSuccessPopup, PurchaseSuccessPopupProperties>
{
public:
    // Passes this popup's own screen id to the protected constructor. A derived presenter calls
    // that one directly with the id of its own window, and shares the rest.
    PurchaseSuccessPopupPresenter(UIFrame& frame, const PaymentPageItemViewConfig& config,
                                  ITasksProgressionRewardItemViewProvider& rewards)
        : PurchaseSuccessPopupPresenter(frame, ScreenIds::PurchaseSuccessPopup, config, rewards)
    {
    }
    // A derived popup opens with this sound too, unless it overrides this again.
    std::string OpeningSound() const override { return SoundNames::CoinsRefill; }

protected:
    PurchaseSuccessPopupPresenter(UIFrame& frame, std::string windowId, const PaymentPageItemViewConfig& config,
                                  ITasksProgressionRewardItemViewProvider& rewards)
        : BaseWindowPresenter(frame, std::move(windowId))
        , _config(config)
        , _rewards(rewards)
    {
    }
    void InitView() override;

private:
    // Both are references to objects that belong to someone else, so they have to outlive the
    // presenter.
    const PaymentPageItemViewConfig& _config;
    ITasksProgressionRewardItemViewProvider& _rewards;
};

struct PurchaseFailPopupProperties : WindowProperties
{
    // The texts come either from the store's reason or ready made through the other constructor.
    // Being explicit, this one keeps a bare reason from turning into properties unnoticed.
    explicit PurchaseFailPopupProperties(PurchaseFailureReason reason);
    PurchaseFailPopupProperties(std::string title, std::string description)
        : Title(std::move(title))
        , Description(std::move(description))
    {
    }
    std::string Title;
    std::string Description;
};

class PurchaseFailPopupPresenter : public BaseWindowPresenter<BaseWindow, PurchaseFailPopupProperties>
{
public:
    explicit PurchaseFailPopupPresenter(UIFrame& frame)
        : BaseWindowPresenter(frame, ScreenIds::PurchaseFailPopup)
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
    // It is a flag and not a count: a second start while one is going on changes nothing.
    void NotifyFlowStart() { _isInProgress = true; }
    void NotifyFlowEnd();

private:
    void OnPageClosed();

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
                                   All<IPurchaseProcessor> sellers, PurchaseSuccessPopupPresenter& success,
                                   PurchaseFailPopupPresenter& fail, PaymentPageFlowEndNotifier& flow,
                                   PopupTurns& turns)
        : _store(store)
        , _page(page)
        , _sellers(std::move(sellers))
        , _success(success)
        , _fail(fail)
        , _flow(flow)
        , _turns(turns)
    {
    }
    void Initialize() override;

private:
    void OnPurchaseCompleted(const MobileProduct& product, const StoreProduct& storeProduct);
    void OnPurchaseFailed(const MobileProduct& product, const StoreProduct& storeProduct, PurchaseFailureReason reason);
    void OnPurchaseWaits(const MobileProduct& product, const StoreProduct& storeProduct);
    void ShowFailure(const MobileProduct& product, std::shared_ptr<PurchaseFailPopupProperties> why);
    // The properties are shared and taken by value, so the coroutine's own copy of the pointer
    // keeps them alive while it is suspended, even after the handler that made them has returned.
    Task<> ShowSuccessAsync(std::shared_ptr<PurchaseSuccessPopupProperties> bought, CancellationToken token);
    Task<> ShowFailureAsync(std::shared_ptr<PurchaseFailPopupProperties> why, CancellationToken token);
    void Show(bool atOnce, PopupTurns::Step popup);

    IGameStoreNotifier& _store;
    PaymentPageWindowPresenter& _page;
    All<IPurchaseProcessor> _sellers;
    PurchaseSuccessPopupPresenter& _success;
    PurchaseFailPopupPresenter& _fail;
    PaymentPageFlowEndNotifier& _flow;
    PopupTurns& _turns;
    // It starts as false, since the store can also bring a purchase that nobody asked for in this
    // run, such as one it kept from an earlier run.
    bool _isAsked = false; // the player has just asked the store for something
};
}
