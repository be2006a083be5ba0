/*
 * Holds the visible side of the coin shop: how offers look, the view of a single one, the window
 * around them and the presenter that fills it. Data goes inwards, from the presenter's services
 * into the views. Presses come back out through three events in a row, from view to window to
 * presenter. Views keep copies of their offers, but the presenter holds its services and the look
 * by reference, so these must outlive it.
 */
#pragma once

#include "account/user_model.h"
#include "economy/rewards/reward_row.h"
#include "economy/shop/payment_page/payment_page_item.h"
#include "engine/scene/template.h"
#include "engine/widgets/image.h"
#include "ui/windows/base_window_presenter.h"
#include "ui/windows/screen_ids.h"

namespace velmora
{
// How offers look: which heap of coins stands for how many, and what their tags are written on.
struct PaymentPageItemViewConfig
{
    struct OfferTag
    {
        std::string Text;
        std::string Sprite;
        static void Describe(Fields<OfferTag>& fields);
    };
    // Must not be empty: the search for an icon starts from the first entry.
    OrderedMap<int, std::string> CoinsIcons; // from so many coins on
    std::vector<OfferTag> OfferTags;         // the first one is for all other texts

    static void Describe(Fields<PaymentPageItemViewConfig>& fields);
    const std::string& GetCoinsIcon(int coinsAmount) const;
    const std::string& GetOfferTagSprite(std::string_view tagName) const;
};

// An offer in the shop: its coins, what comes with them, and the price on the button.
class PaymentPageItemView : public Component
{
public:
    static void Describe(Fields<PaymentPageItemView>& fields);

    // Hands out a reference to the view's own copy; a listener that needs the offer for longer has
    // to copy it.
    Event<const PaymentPageItem&> BuyClicked;

    const PaymentPageItem& Model() const { return _model; }
    void SetCost(const std::string& cost) { _cost->SetText(cost); }
    void UpdateModel(const PaymentPageItem& model, const GoodsPayloads& goods, const std::string& cost,
                     const PaymentPageItemViewConfig& config, const ITasksProgressionRewardItemViewProvider& rewards);

protected:
    void Start() override;

private:
    void OnBuyClicked() { BuyClicked(_model); }

    // Empty until UpdateModel has run, so that has to come before the view can be pressed.
    PaymentPageItem _model;
    Ref<Image> _coinsIcon;
    Ref<Label> _coins;
    Ref<Label> _cost;
    Ref<Button> _buyButton;
    // May be absent, like the rewards below. UpdateModel checks these two before use, but not the
    // other widgets.
    Ref<Label> _name;
    Ref<Image> _tag;
    Ref<Label> _tagText;
    Ref<RewardRow> _rewards;
};

// Knows views only, no products or services. The presenter adds the views in their folded order
// and then calls ShowMoreButton.
class PaymentPageWindow : public BaseWindow
{
public:
    static void Describe(Fields<PaymentPageWindow>& fields);

    Event<const PaymentPageItem&> BuyButtonClicked;

    void SetCoins(int coins);
    // Folded away until the player wants to see more.
    void AddItem(PaymentPageItemView& item);
    // In the order they were added, until the player unfolds them; by LineOrder after that.
    const std::vector<Ref<PaymentPageItemView>>& Items() const { return _items; }
    void ShowMoreButton();

protected:
    void AddListeners() override;
    void RemoveListeners() override;

private:
    void OnMoreOffersClicked();

    Ref<Button> _moreOffersButton;
    Ref<Label> _coins;
    Ref<SceneObject> _offers;
    std::vector<Ref<PaymentPageItemView>> _items;
};

// Joins offers with their products and goods. An offer gets a view only if a product of the
// payment page has the same package ID.
class PaymentPageWindowPresenter : public BaseWindowPresenter<PaymentPageWindow>
{
public:
    PaymentPageWindowPresenter(UIFrame& frame, IPaymentPageItemService& items, IMobileProductService& products,
                               IGoodsBundleConfigurationService& bundles, IUserModel& user,
                               const PaymentPageItemViewConfig& config,
                               ITasksProgressionRewardItemViewProvider& rewards)
        : BaseWindowPresenter(frame, ScreenIds::PaymentPageWindow)
        , _items(items)
        , _products(products)
        , _bundles(bundles)
        , _user(user)
        , _config(config)
        , _rewards(rewards)
    {
    }

    Event<const PaymentPageItem&> BuyButtonClicked;

    // The one whose button was pressed last.
    const std::optional<PaymentPageItem>& CurrentItemToPurchase() const { return _currentItemToPurchase; }
    // A purchase ended, well or not.
    void CloseAfterPurchase();

protected:
    void InitView() override;

private:
    void Add(const PaymentPageItem& item);
    void OnPricesChanged();
    void OnBuyButtonClicked(const PaymentPageItem& item);

    IPaymentPageItemService& _items;
    IMobileProductService& _products;
    IGoodsBundleConfigurationService& _bundles;
    IUserModel& _user;
    const PaymentPageItemViewConfig& _config;
    ITasksProgressionRewardItemViewProvider& _rewards;
    // A copy that outlives the click, since the analytics tracker reads it only when the purchase
    // has ended.
    std::optional<PaymentPageItem> _currentItemToPurchase;
};
}
