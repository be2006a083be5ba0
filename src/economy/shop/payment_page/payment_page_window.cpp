/*
 * Fills the coin shop and carries a press on a price button outwards. The presenter takes a copy
 * of the offers, sorts it, finds the product of each and has a view made for it; the window places
 * the view and shows it, or keeps it hidden until more offers are asked for. A press goes from the
 * view through the window to the presenter, which remembers the offer before passing it on. When
 * products or prices change, the views already there get new price texts and nothing else.
 */
#include "economy/shop/payment_page/payment_page_window.h"

#include "economy/goods/coins_formatter.h"
#include "engine/base/log.h"

#include <climits>

namespace velmora
{
namespace
{
const RegisterComponent<PaymentPageItemView> PaymentPageItemViewRegistered;
const RegisterComponent<PaymentPageWindow> PaymentPageWindowRegistered;

constexpr float HeightBesideRewards = 240; // the name above them, the price below
}

// ---- An offer

void PaymentPageItemViewConfig::Describe(Fields<PaymentPageItemViewConfig>& fields)
{
    fields("coinsIcons", &PaymentPageItemViewConfig::CoinsIcons);
    fields("offerTags", &PaymentPageItemViewConfig::OfferTags);
}

// The text has to match exactly, case and blanks included. Whatever isn't listed gets the sprite
// of the first entry, and at(0) throws if there is none.
const std::string& PaymentPageItemViewConfig::GetOfferTagSprite(std::string_view tagName) const
{
    auto tag = std::ranges::find(OfferTags, tagName, &OfferTag::Text);
    return tag == OfferTags.end() ? OfferTags.at(0).Sprite : tag->Sprite;
}

void PaymentPageItemViewConfig::OfferTag::Describe(Fields<OfferTag>& fields)
{
    fields("text", &OfferTag::Text)("sprite", &OfferTag::Sprite);
}

// Takes the icon of the highest threshold that the amount reaches. With thresholds 0, 100 and 500,
// an amount of 250 passes 0 and then 100 but not 500, so the icon for 100 is returned. An amount
// below all of them keeps the first entry's icon, which is read before the loop.
const std::string& PaymentPageItemViewConfig::GetCoinsIcon(int coinsAmount) const
{
    const std::string* icon = &CoinsIcons.begin()->second;
    int best = 0;
    for (auto& [threshold, one] : CoinsIcons)
        if (threshold <= coinsAmount && threshold >= best)
        {
            best = threshold;
            icon = &one;
        }
    return *icon;
}

void PaymentPageItemView::Describe(Fields<PaymentPageItemView>& fields)
{
    fields("coinsIcon", &PaymentPageItemView::_coinsIcon)("coins", &PaymentPageItemView::_coins);
    fields("cost", &PaymentPageItemView::_cost)("buyButton", &PaymentPageItemView::_buyButton);
    fields("name", &PaymentPageItemView::_name)("tag", &PaymentPageItemView::_tag);
    fields("tagText", &PaymentPageItemView::_tagText)("rewards", &PaymentPageItemView::_rewards);
}

void PaymentPageItemView::Start()
{
    _buyButton->Clicked.Add(this, &PaymentPageItemView::OnBuyClicked);
}

void PaymentPageItemView::UpdateModel(const PaymentPageItem& model, const GoodsPayloads& goods, const std::string& cost,
                                      const PaymentPageItemViewConfig& config,
                                      const ITasksProgressionRewardItemViewProvider& rewards)
{
    // A copy, because the presenter's sorted list is gone once InitView returns, while a press
    // needs the offer later.
    _model = model;
    SetCost(cost);
    _coins->SetText(CoinsFormatter::Format(model.Coins));
    _coinsIcon->SetSprite(Sprite(config.GetCoinsIcon(model.Coins)));
    _tag->Object().SetActive(!model.ItemLabel.empty());
    _tag->SetSprite(Sprite(config.GetOfferTagSprite(model.ItemLabel)));
    _tagText->SetText(model.ItemLabel);
    // The name label is optional, and an empty name leaves the text that is already on it.
    if (_name && !model.ItemName.empty())
        _name->SetText(model.ItemName);
    if (!_rewards || goods.empty())
        return;
    // The row has to be filled and laid out before its height is read: rewards 130 high make the
    // view 240 + 130 = 370 high. The width stays.
    _rewards->ShowRewards(TaskProgressionGoodsPayload::Convert(goods), rewards);
    // There can be two rows of them.
    LayOut(_rewards->Object());
    Object().SetSize({Object().Size().x, HeightBesideRewards + _rewards->Object().Size().y});
}

// ---- The shop

void PaymentPageWindow::Describe(Fields<PaymentPageWindow>& fields)
{
    fields.Of<BaseWindow>();
    fields("moreOffersButton", &PaymentPageWindow::_moreOffersButton)("coins", &PaymentPageWindow::_coins);
    fields("offers", &PaymentPageWindow::_offers);
}

void PaymentPageWindow::AddListeners()
{
    BaseWindow::AddListeners();
    _moreOffersButton->Clicked.Add(this, &PaymentPageWindow::OnMoreOffersClicked);
}

void PaymentPageWindow::RemoveListeners()
{
    _moreOffersButton->Clicked.Remove(this, &PaymentPageWindow::OnMoreOffersClicked);
    BaseWindow::RemoveListeners();
}

void PaymentPageWindow::SetCoins(int coins)
{
    _coins->SetText(CoinsFormatter::Format(coins));
}

void PaymentPageWindow::AddItem(PaymentPageItemView& item)
{
    item.Object().SetParent(_offers.Get(), false);
    // Any folded order makes the offer visible from the start, 0 too; only a missing one hides it.
    item.Object().SetActive(item.Model().FoldedLineOrder.has_value());
    item.BuyClicked.Add(this, [this](const PaymentPageItem& offer) { BuyButtonClicked(offer); });
    _items.emplace_back(item);
}

// To be called after the last AddItem, or offers added later would stand behind the button.
void PaymentPageWindow::ShowMoreButton()
{
    _moreOffersButton->Object().SetAsLastSibling();
    _moreOffersButton->Object().SetActive(!_items.empty());
}

void PaymentPageWindow::OnMoreOffersClicked()
{
    _moreOffersButton->Object().SetActive(false);
    // Moving the views to the end one by one, in ascending LineOrder, leaves them in that order:
    // 3, 1, 2 becomes 1, 2, 3. Equal numbers keep the order they had.
    std::ranges::stable_sort(_items, {}, [](auto& item) { return item->Model().LineOrder; });
    for (auto& item : _items)
    {
        item->Object().SetAsLastSibling();
        item->Object().SetActive(true);
    }
}

void PaymentPageWindowPresenter::InitView()
{
    auto items = _items.Items();
    // This sorts a copy, so the service's own order stays. Offers without a folded order count as
    // INT_MAX and go last: 2, none, 1 becomes 1, 2, none.
    std::ranges::stable_sort(items, {}, [](auto& item) { return item.FoldedLineOrder.value_or(INT_MAX); });
    // One that is wrong keeps no other from being sold.
    for (auto& item : items)
        Tell("An offer is shown", [&] { Add(item); });
    View()->SetCoins(_user.UserCoins());
    View()->ShowMoreButton();
    Listen(View()->BuyButtonClicked, &PaymentPageWindowPresenter::OnBuyButtonClicked);
    Listen(_products.Changed, &PaymentPageWindowPresenter::OnPricesChanged);
}

void PaymentPageWindowPresenter::OnPricesChanged()
{
    // A view whose product is no longer on sale keeps its last price text.
    for (auto& item : View()->Items())
        if (auto* product = _products.GetItemForFeature(item->Model().PackageId, PaymentFeatureType::PaymentPage))
            item->SetCost(product->PriceText());
}

// An offer without a product can't be bought.
void PaymentPageWindowPresenter::Add(const PaymentPageItem& item)
{
    auto* product = _products.GetItemForFeature(item.PackageId, PaymentFeatureType::PaymentPage);
    if (!product)
        return LogWarning("There is no product for the offer \"{}\"", item.PackageId);
    // An offer can be a bundle by its name alone. Its goods are empty then, and UpdateModel leaves
    // the reward row and the height as they are.
    auto goods = item.HasGoods() ? _bundles.GetGoods(item.GoodsBundleId) : GoodsPayloads{};
    auto& view =
        Instantiate(item.IsBundle() ? "BundleOffer" : "CoinsOffer", &View()->Object()).Require<PaymentPageItemView>();
    view.UpdateModel(item, goods, product->PriceText(), _config, _rewards);
    View()->AddItem(view);
}

void PaymentPageWindowPresenter::OnBuyButtonClicked(const PaymentPageItem& item)
{
    // Set before the event, so that listeners already find it there.
    _currentItemToPurchase = item;
    BuyButtonClicked(item);
}

void PaymentPageWindowPresenter::CloseAfterPurchase()
{
    // The player may have closed the page before the result came; then there is nothing left to
    // close.
    if (IsWindowOpen())
        OnContinueButtonClicked();
}
}
