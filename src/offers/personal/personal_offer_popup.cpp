/*
 * Fills the offer popup, opens it in one of two windows and reports what is done there.
 * TryOpenWindowAsync keeps the offer in _current before it opens the window; InitView then draws
 * the properties and binds the events, and from there the price, the clicks and the end are judged
 * by _current. A click in time goes out as BuyButtonClicked, which the tracker hears as well. The
 * purchase itself is made elsewhere.
 */
#include "offers/personal/personal_offer_popup.h"

#include "analytics/server_log_fields.h"
#include "analytics/windows/popup_event_builder.h"
#include "economy/goods/coins_formatter.h"
#include "engine/base/assets.h"
#include "engine/outside/files.h"
#include "engine/text/text.h"
#include "ui/windows/screen_ids.h"

namespace velmora
{
namespace
{
const RegisterComponent<PersonalOfferPopup> PersonalOfferPopupRegistered;
}

void ShowOfferPicture(Image& image, const PersonalOfferConfigVo& offer)
{
    auto picture = "offers/" + offer.Id;
    // The Id becomes part of a path, so its form is checked before the disk is asked. An Id of
    // spring is looked for as sprites/offers/spring.svg; if either check fails, the image keeps
    // the sprite it has.
    if (IsPlainName(offer.Id) && std::filesystem::exists(AssetPath("sprites/" + picture + ".svg")))
        image.SetSprite(Sprite(picture));
}

// ---- The popup

void PersonalOfferPopup::Describe(Fields<PersonalOfferPopup>& fields)
{
    fields.Of<BaseWindow>();
    fields("picture", &PersonalOfferPopup::_picture);
    fields("offerName", &PersonalOfferPopup::_offerName)("sign", &PersonalOfferPopup::_sign);
    fields("percentage", &PersonalOfferPopup::_percentage)("timer", &PersonalOfferPopup::_timer);
    fields("runEnd", &PersonalOfferPopup::_runEnd);
    fields("coins", &PersonalOfferPopup::_coins)("coinsIcon", &PersonalOfferPopup::_coinsIcon);
    fields("price", &PersonalOfferPopup::_price)("buyButton", &PersonalOfferPopup::_buyButton);
    fields("rewards", &PersonalOfferPopup::_rewards);
}

void PersonalOfferPopup::Show(const PersonalOfferProperties& properties, const PaymentPageItemViewConfig& config,
                              const ITasksProgressionRewardItemViewProvider& rewards)
{
    auto& offer = properties.Offer;
    ShowOfferPicture(*_picture, offer);
    _offerName->SetText(offer.OfferName);
    _sign->SetText(offer.RibbonText);
    _percentage->SetText(offer.Percentage);
    _coins->SetText(CoinsFormatter::Format(offer.Coins));
    _coinsIcon->SetSprite(Sprite(config.GetCoinsIcon(offer.Coins)));
    _timer->Object().SetActive(offer.HaveTimer);
    // An offer of coins alone has no goods, so the row is hidden. ShowRewards still runs, with an
    // empty list.
    _rewards->Object().SetActive(!properties.Goods.empty());
    _rewards->ShowRewards(TaskProgressionGoodsPayload::Convert(properties.Goods), rewards);
}

void PersonalOfferPopup::SetEnd(DateTime end)
{
    // Both countdowns need the same end: _timer is what HaveTimer can hide, while _runEnd is the
    // one whose Ended the presenter listens to.
    _timer->SetEnd(end);
    _runEnd->SetEnd(end);
}

Task<bool> PersonalOfferPresenter::TryOpenWindowAsync(PersonalOfferConfigVo offer, CancellationToken token)
{
    // This comes before _current changes, so a second call can't swap the offer under a window
    // that is open already.
    if (offer.HasEnded() || IsWindowOpenOrOpening())
        co_return false;
    // One presenter serves two windows, so the id has to be settled before the opening starts. Any
    // skin but FirstTime gets the special offer window.
    TryChangeWindowId(offer.UiSkin == UiSkin::FirstTime ? ScreenIds::PurchaseFirstTimeOfferId
                                                        : ScreenIds::PurchaseSpecialOfferId);
    auto properties = std::make_shared<PersonalOfferProperties>();
    // Goods stays empty when the offer has no bundle or the bundle isn't found, and the popup then
    // hides its reward row.
    if (auto* goods = offer.HasGoods() ? _bundles.FindGoods(offer.BundleId) : nullptr)
        properties->Goods = *goods;
    // The copy has to come before the move below. _current must be filled before the window opens,
    // because InitView and the tracker's opening event read it.
    properties->Offer = offer;
    _current = std::move(offer);
    // What somebody else fails at as it opens takes nothing from what the player sees.
    co_return co_await TryInstantiateAndOpenWindowAsync(std::move(properties), {}, std::move(token)) || IsWindowOpen();
}

void PersonalOfferPresenter::InitView()
{
    View()->Show(*Properties(), _config, _rewards);
    ShowPrice();
    Listen(_products.Changed, &PersonalOfferPresenter::ShowPrice);
    Listen(View()->BuyButton().Clicked, &PersonalOfferPresenter::OnBuyClicked);
    // Bound before the end is set below, so that an end raised while it is being set would still
    // be heard.
    Listen(View()->RunEnd().Ended, &PersonalOfferPresenter::OnTimeIsUp);
    // An offer without an end date leaves both countdowns unset.
    if (_current.EndDate)
        View()->SetEnd(*_current.EndDate);
}

// Runs once as the popup is set up and again whenever the products change, so a price that arrives
// late still gets onto the button.
void PersonalOfferPresenter::ShowPrice()
{
    // Keeps a late change of the products from putting a price back over the notice that the time
    // is up.
    if (_current.HasEnded())
        return OnTimeIsUp();
    auto* product = _products.GetItemForFeature(_current.PackageId, PaymentFeatureType::PersonalOffer);
    View()->SetPrice(product ? product->PriceText() : "Buy");
    // It is sold no longer.
    if (!product)
        View()->BuyButton().SetInteractable(false);
}

// There is nothing to buy any more once the time is up.
void PersonalOfferPresenter::OnBuyClicked()
{
    // The same button closes the popup once the time is up, so no purchase is asked for an offer
    // that has ended.
    if (_current.HasEnded())
        OnCloseButtonClicked();
    else
        BuyButtonClicked(_current);
}

void PersonalOfferPresenter::SetInteractable(bool isInteractable)
{
    // The store may answer after the player has closed the popup, and then there is no view to
    // lock or unlock.
    if (!IsWindowOpen())
        return;
    View()->BuyButton().SetInteractable(isInteractable);
    // The close button may be missing from a window, unlike the buy button, which is used without
    // asking.
    if (View()->CloseButton())
        View()->CloseButton()->SetInteractable(isInteractable);
}

// ---- What is reported

void PersonalOfferPresenterAnalyticsTracker::Init()
{
    WindowAnalyticsTracker::Init();
    Listen(Presenter().BuyButtonClicked, &PersonalOfferPresenterAnalyticsTracker::OnBuyButtonClicked);
}

void PersonalOfferPresenterAnalyticsTracker::AddTrigger(Builder& builder, const PersonalOfferConfigVo& offer)
{
    builder.AddOrSetParameter(ServerLogFields::Trigger,
                              CamelCaseToUnderscore(EnumName(offer.PersonalOfferTriggerType)));
}

// Opening and buying report the package, the segments and the trigger; closing reports the trigger
// alone.
void PersonalOfferPresenterAnalyticsTracker::AddOffer(Builder& builder, const PersonalOfferConfigVo& offer)
{
    builder.AddOrSetParameter(ServerLogFields::PackageId, offer.PackageId);
    // An offer for no particular segment sends no segment parameter instead of an empty one.
    if (!offer.Segments.empty())
        builder.AddOrSetParameter(ServerLogFields::SegmentIds, offer.Segments);
    AddTrigger(builder, offer);
}

// Hears the presenter's event, not the button's, so a click that merely closes an ended offer
// isn't counted here as a wish to buy.
void PersonalOfferPresenterAnalyticsTracker::OnBuyButtonClicked(const PersonalOfferConfigVo& offer)
{
    auto builder = GetNewPopupBuilder();
    PopupEventBuilder::SetProceedButtonName(builder, "buy_button");
    AddOffer(builder, offer);
    SendAnalyticsController().TrackEvent(AnalyticsEvent::PopupClicked, std::move(builder));
}
}
