#pragma once

#include "economy/coins/coins_top_panel_controller.h"
#include "economy/shop/payment_page/payment_page_item.h"
#include "offers/personal/personal_offer_model.h"
#include "offers/personal/personal_offer_popup.h"

namespace velmora
{
// Leads the player through an offer: its window, the purchase, and the word on what became of it.
class PersonalOfferActivityController : public IInitializable
{
public:
    PersonalOfferActivityController(UIFrame& frame, PersonalOfferPresenter& popup, PurchaseFailPopupPresenter& fail,
                                    PurchaseSuccessPersonalPopupPresenter& success, IGameStore& store,
                                    IGameStoreNotifier& notifier, PopupTurns& turns)
        : _frame(frame)
        , _popup(popup)
        , _fail(fail)
        , _success(success)
        , _store(store)
        , _notifier(notifier)
        , _turns(turns)
    {
    }

    Event<const PersonalOfferConfigVo&> FlowEnded; // with the offer that the player has seen

    void Initialize() override;
    bool IsShowing() const { return _isShowing; }
    // Ends when the player is done with it. Nobody waits for an offer that can't be shown.
    Task<> ShowPopupAsync(PersonalOfferConfigVo offer, CancellationToken token);
    // What the player got for their money.
    void ShowSuccess(int coins, GoodsPayloads goods);

private:
    void OnBuyButtonClicked(const PersonalOfferConfigVo& offer);
    void OnPurchaseEnded(const MobileProduct& product);
    Task<> GiveUpAsync(CancellationToken token);
    Task<> WaitForStoreAsync(WindowController* behind, CancellationToken token);
    Task<> ShowSuccessAsync(std::shared_ptr<PurchaseSuccessPopupProperties> bought, CancellationToken token);

    Ref<UIFrame> _frame;
    PersonalOfferPresenter& _popup;
    PurchaseFailPopupPresenter& _fail;
    PurchaseSuccessPersonalPopupPresenter& _success;
    IGameStore& _store;
    IGameStoreNotifier& _notifier;
    PopupTurns& _turns;
    bool _isShowing = false;
    CancellationToken _token;
    std::optional<CancellationSource> _buying; // until the store has answered
};

// The coins counter makes way for an offer: its plus would open the shop over it.
class CoinsTopPanelActivityPersonalOfferController : public IInitializable
{
public:
    CoinsTopPanelActivityPersonalOfferController(CoinsTopPanelController& coins, PersonalOfferPresenter& popup,
                                                 PersonalOfferActivityController& activity)
        : _coins(coins)
        , _popup(popup)
        , _activity(activity)
    {
    }
    void Initialize() override
    {
        _popup.WindowOpening.Add(this, &CoinsTopPanelActivityPersonalOfferController::OnWindowOpening);
        _activity.FlowEnded.Add(this, [this](auto&) { _away.Dispose(); });
    }

private:
    void OnWindowOpening()
    {
        if (!_away)
            _away = _coins.StepBack();
    }

    CoinsTopPanelController& _coins;
    PersonalOfferPresenter& _popup;
    PersonalOfferActivityController& _activity;
    Disposable _away;
};
}
