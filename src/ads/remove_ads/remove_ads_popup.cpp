/*
 * Sells a number of days without ads and confirms them once they are paid, with one window for
 * both. A signal reaches the command, which picks the offer, fills the properties and opens the
 * window through the presenter. The button of an offer starts the purchase in the store. When the
 * store hands the product to the processor, it records the days and fires the same signal again,
 * this time with the bought offer in it, and so the window returns as a confirmation.
 */
#include "ads/remove_ads/remove_ads_popup.h"

#include "analytics/popup_opening_trigger.h"
#include "ui/presenter_waits.h"

namespace velmora
{
namespace
{
const RegisterComponent<RemoveAdsPopupWindow> RemoveAdsPopupWindowRegistered;
}

void RemoveAdsPopupWindow::Describe(Fields<RemoveAdsPopupWindow>& fields)
{
    fields.Of<BaseWindow>();
    fields("popupTitle", &RemoveAdsPopupWindow::_popupTitle)("priceLabel", &RemoveAdsPopupWindow::_priceLabel);
    fields("popupMessage", &RemoveAdsPopupWindow::_popupMessage);
    fields("chefRemoveAdsHeader", &RemoveAdsPopupWindow::_chefRemoveAdsHeader);
    fields("chefConfirmationHeader", &RemoveAdsPopupWindow::_chefConfirmationHeader);
    fields("removeAdsIcon", &RemoveAdsPopupWindow::_removeAdsIcon);
    fields("confirmationIcon", &RemoveAdsPopupWindow::_confirmationIcon);
}

void RemoveAdsPopupWindow::OnPropertiesSet()
{
    BaseWindow::OnPropertiesSet();
    auto* properties = WindowProperties<RemoveAdsPopupProperties>();
    // Without properties the labels and icons stay as they were.
    if (!properties)
        return;
    bool isConfirmation = properties->IsPurchaseConfirmationPopup;
    _chefConfirmationHeader->SetActive(!isConfirmation);
    _chefRemoveAdsHeader->SetActive(isConfirmation);
    _removeAdsIcon->SetActive(!isConfirmation);
    _confirmationIcon->SetActive(isConfirmation);
    int days = properties->DaysDuration;
    if (isConfirmation)
    {
        _popupTitle->SetText("Ads Removed!");
        _popupMessage->SetText(fmt::format("You will not see ads\nfor the next <color=#067908>{}</color> days!", days));
        _priceLabel->SetText("OK");
        return;
    }
    _popupTitle->SetText("Remove Ads");
    _popupMessage->SetText(fmt::format("Buy now and\n  stop getting ads\nfor the next {} days!", days));
    // The price stands on the button itself, so an offer must come with its price text already
    // made.
    _priceLabel->SetText(properties->Price);
}

void RemoveAdsPopupPresenter::OnContinueButtonClicked()
{
    // On a confirmation nothing is bought; the button then does no more than the base presenter
    // makes it do.
    if (auto offer = Properties(); !offer->IsPurchaseConfirmationPopup)
        Tell("Days without ads are bought", [&] { _store.BuyItem(offer->PackageId, PaymentFeatureType::RemoveAds); });
    BaseWindowPresenter::OnContinueButtonClicked();
}

// What can't be bought isn't offered. A confirmation shows what was bought, not what is on offer now.
void ShowRemoveAdsPopupCommand::Execute(const RemoveAdsPopupSignal& signal)
{
    auto& config = signal.Bought ? signal.Bought : _ads.ActiveRemoveAdsConfig;
    if (!config)
        return;
    auto properties = std::make_shared<RemoveAdsPopupProperties>();
    // With a price, currency and cost are joined: "USD" and "4.99" give "USD 4.99". Without one,
    // the product's own price text is used. A confirmation goes on even when the product isn't
    // found, since its button says "OK" and the empty price is never shown.
    if (auto* product = _products.GetItemForFeature(config->PackageId, PaymentFeatureType::RemoveAds))
        properties->Price =
            product->HasPrice() ? product->NativeCurrency + " " + product->NativeCost.ToText() : product->PriceText();
    else if (!signal.IsPurchaseConfirmationPopup)
        return;
    properties->PackageId = config->PackageId;
    properties->DaysDuration = config->DaysToRemove;
    properties->IsPurchaseConfirmationPopup = signal.IsPurchaseConfirmationPopup;
    Forget(OpenAsync(std::move(properties), signal.Trigger));
    // The banner and the MREC are hidden without waiting for the window, which may still be held
    // back in OpenAsync.
    _banner.HideActiveBanner();
    _mrec.HideActiveMrec();
}

// The offer may still be on its way out.
Task<> ShowRemoveAdsPopupCommand::OpenAsync(std::shared_ptr<RemoveAdsPopupProperties> properties, std::string trigger)
{
    // Offer and confirmation share one presenter, so the second can't open before the first has
    // closed.
    co_await WaitWindowClosedAsync(_popup, _lifetimeToken);
    co_await _popup.TryInstantiateAndOpenWindowAsync(std::move(properties), std::move(trigger), _lifetimeToken);
}

PurchaseProcessingResult RemoveAdsPurchaseProcessor::Process(const MobileProduct& product)
{
    auto& rows = _ads.AllRemoveAdsConfigs;
    auto bought = std::ranges::find(rows, product.PackageId, &RemoveAdsConfig::PackageId);
    // A package that is in no row grants nothing, and the purchase stays pending instead of being
    // completed.
    if (bought == rows.end())
        return PurchaseProcessingResult::Pending;
    // The days are recorded before the player is told of them, and the purchase counts as complete
    // after both.
    _ads.SetAsPurchased(*bought);
    Tell("Days without ads are confirmed",
         [&]
         {
             _signalBus.Fire(RemoveAdsPopupSignal{
                 std::string(EnumName(PopupOpeningTrigger::RemoveAdsPurchaseConfirmation)), true, *bought});
         });
    return PurchaseProcessingResult::Complete;
}
}
