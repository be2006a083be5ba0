#pragma once

#include "analytics/windows/window_analytics_tracker.h"
#include "economy/rewards/reward_row.h"
#include "economy/shop/results/purchase_result_popups.h"
#include "offers/personal/personal_offer_config.h"
#include "ui/parts/countdown.h"
#include "ui/windows/screen_ids.h"

namespace velmora
{
struct PersonalOfferProperties : WindowProperties
{
    PersonalOfferConfigVo Offer;
    GoodsPayloads Goods;
};

// Shows an offer's own picture, assets/sprites/offers/ID.svg. Without one there is the template's.
void ShowOfferPicture(Image& image, const PersonalOfferConfigVo& offer);

// An offer: what there is to get, for how much, and for how long.
class PersonalOfferPopup : public BaseWindow
{
public:
    static void Describe(Fields<PersonalOfferPopup>& fields);

    Button& BuyButton() const { return *_buyButton; }
    // Raises Ended when the offer's time is up, whether or not the player sees it run.
    Countdown& RunEnd() const { return *_runEnd; }
    void SetEnd(DateTime end);
    void SetPrice(const std::string& price) { _price->SetText(price); }
    void Show(const PersonalOfferProperties& properties, const PaymentPageItemViewConfig& config,
              const ITasksProgressionRewardItemViewProvider& rewards);

private:
    Ref<Image> _picture;
    Ref<Label> _offerName;
    Ref<Label> _sign;
    Ref<Label> _percentage;
    Ref<Countdown> _timer;
    Ref<Countdown> _runEnd;
    Ref<Label> _coins;
    Ref<Image> _coinsIcon;
    Ref<Label> _price;
    Ref<Button> _buyButton;
    Ref<RewardRow> _rewards;
};

// Shows one offer at a time, in the window that its kind and skin ask for.
class PersonalOfferPresenter : public BaseWindowPresenter<PersonalOfferPopup, PersonalOfferProperties>
{
public:
    PersonalOfferPresenter(UIFrame& frame, IMobileProductService& products, IGoodsBundleConfigurationService& bundles,
                           const PaymentPageItemViewConfig& config, ITasksProgressionRewardItemViewProvider& rewards)
        : BaseWindowPresenter(frame, ScreenIds::PurchaseSpecialOfferId)
        , _products(products)
        , _bundles(bundles)
        , _config(config)
        , _rewards(rewards)
    {
    }

    Event<const PersonalOfferConfigVo&> BuyButtonClicked;

    // False when there is nothing to see: its time is over, or the window can't be shown.
    Task<bool> TryOpenWindowAsync(PersonalOfferConfigVo offer, CancellationToken token);
    // The one that was opened last.
    const PersonalOfferConfigVo& CurrentVO() const { return _current; }
    // While the store is asked, nothing else can be pressed.
    void LockView() { SetInteractable(false); }
    void UnlockView() { SetInteractable(true); }

protected:
    void InitView() override;

private:
    void OnBuyClicked();
    void OnTimeIsUp() { View()->SetPrice("Time is up"); }
    void ShowPrice();
    void SetInteractable(bool isInteractable);

    IMobileProductService& _products;
    IGoodsBundleConfigurationService& _bundles;
    const PaymentPageItemViewConfig& _config;
    ITasksProgressionRewardItemViewProvider& _rewards;
    PersonalOfferConfigVo _current;
};

class PurchaseSuccessPersonalPopupPresenter : public PurchaseSuccessPopupPresenter
{
public:
    PurchaseSuccessPersonalPopupPresenter(UIFrame& frame, const PaymentPageItemViewConfig& config,
                                          ITasksProgressionRewardItemViewProvider& rewards)
        : PurchaseSuccessPopupPresenter(frame, ScreenIds::PurchaseSuccessPersonalOfferPopup, config, rewards)
    {
    }
};

// Tells which offer it was, and what it was shown for.
class PersonalOfferPresenterAnalyticsTracker : public WindowAnalyticsTracker<PersonalOfferPresenter>
{
public:
    using WindowAnalyticsTracker::WindowAnalyticsTracker;
    void Init() override;

protected:
    void FillOpenEventParameters(Builder& builder) override { AddOffer(builder, Presenter().CurrentVO()); }
    void FillClosedEventParameters(Builder& builder) override { AddTrigger(builder, Presenter().CurrentVO()); }

private:
    static void AddOffer(Builder& builder, const PersonalOfferConfigVo& offer);
    static void AddTrigger(Builder& builder, const PersonalOfferConfigVo& offer);
    void OnBuyButtonClicked(const PersonalOfferConfigVo& offer);
};
}
