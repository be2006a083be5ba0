/*
 * Declares the parts of the remove-ads popup and what passes between them. The signal says what to
 * show, the command turns it into properties, and the window draws these while the presenter
 * handles its button. The processor stands at the other end: it changes the ads model after a
 * payment and fires the signal for the confirmation. Command and processor know each other only
 * through that signal.
 */
#pragma once

#include "ads/providers/i_ads_provider.h"
#include "ads/remove_ads/ads_model.h"
#include "economy/shop/store/game_store.h"
#include "engine/widgets/label.h"
#include "ui/windows/base_window_presenter.h"
#include "ui/windows/screen_ids.h"

namespace velmora
{
// Asks for the window that sells days without ads, or says thank you for them.
struct RemoveAdsPopupSignal
{
    // Handed on to the presenter when the window opens; a confirmation puts the name of its
    // PopupOpeningTrigger here.
    std::string Trigger;
    bool IsPurchaseConfirmationPopup = false;
    // When empty, the command falls back on the active offer, and if there is none either, no
    // window opens.
    std::optional<RemoveAdsConfig> Bought; // what is confirmed
};

struct RemoveAdsPopupProperties : WindowProperties
{
    // Stays empty for a confirmation whose product is no longer found.
    std::string Price;
    // What the presenter buys. It comes from the same row as DaysDuration, so the player gets the
    // days that the text promises.
    std::string PackageId;
    int DaysDuration = 0;
    bool IsPurchaseConfirmationPopup = false;
};

class RemoveAdsPopupWindow : public BaseWindow
{
public:
    static void Describe(Fields<RemoveAdsPopupWindow>& fields);

protected:
    void OnPropertiesSet() override;

private:
    Ref<Label> _popupTitle;
    Ref<Label> _priceLabel;
    Ref<Label> _popupMessage;
    Ref<SceneObject> _chefRemoveAdsHeader;
    Ref<SceneObject> _chefConfirmationHeader;
    Ref<SceneObject> _removeAdsIcon;
    Ref<SceneObject> _confirmationIcon;
};

class RemoveAdsPopupPresenter : public BaseWindowPresenter<RemoveAdsPopupWindow, RemoveAdsPopupProperties>
{
public:
    RemoveAdsPopupPresenter(UIFrame& frame, IGameStore& store)
        : BaseWindowPresenter(frame, ScreenIds::RemoveAdsPopupWindow)
        , _store(store)
    {
    }

protected:
    void OnContinueButtonClicked() override;

private:
    IGameStore& _store;
};

class ShowRemoveAdsPopupCommand
{
public:
    ShowRemoveAdsPopupCommand(const IAdsModel& ads, const IMobileProductService& products,
                              RemoveAdsPopupPresenter& popup, IBannerAdsProvider& banner, IMrecAdsProvider& mrec,
                              CancellationToken lifetimeToken)
        : _ads(ads)
        , _products(products)
        , _popup(popup)
        , _banner(banner)
        , _mrec(mrec)
        , _lifetimeToken(std::move(lifetimeToken))
    {
    }
    void Execute(const RemoveAdsPopupSignal& signal);

private:
    Task<> OpenAsync(std::shared_ptr<RemoveAdsPopupProperties> properties, std::string trigger);

    // The models and providers are held by reference and must outlive the command. The ads model
    // is const here, as showing an offer changes nothing in it.
    const IAdsModel& _ads;
    const IMobileProductService& _products;
    RemoveAdsPopupPresenter& _popup;
    IBannerAdsProvider& _banner;
    IMrecAdsProvider& _mrec;
    // Given both to the wait for the old window and to the opening of the new one, so either can
    // be cancelled.
    CancellationToken _lifetimeToken;
};

// Delivers the days that were paid, whatever is on offer by then.
class RemoveAdsPurchaseProcessor : public IPurchaseProcessor
{
public:
    RemoveAdsPurchaseProcessor(IAdsModel& ads, SignalBus& signalBus)
        : _ads(ads)
        , _signalBus(signalBus)
    {
    }
    velmora::PaymentFeatureType SupportedPaymentFeatureType() const override { return PaymentFeatureType::RemoveAds; }
    PurchaseProcessingResult Process(const MobileProduct& product) override;

private:
    // Not const, unlike in the command: this is where the bought days are written.
    IAdsModel& _ads;
    SignalBus& _signalBus;
};
}
