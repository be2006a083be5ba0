/*
 * Puts an icon into the lobby while days without ads can be bought, and opens their popup through
 * a signal when it is clicked. Whether it appears is decided once, in Initialize; after that, a
 * change of status can only close it.
 */
#pragma once

#include "ads/remove_ads/remove_ads_popup.h"
#include "analytics/popup_opening_trigger.h"
#include "lobby/icons/event_icon_presenter.h"
#include "ui/windows/screen_ids.h"

namespace velmora
{
// The way to days without ads, for who sees some.
class RemoveAdsLobbyIconPresenter : public EventIconPresenter<>, public IInitializable
{
public:
    RemoveAdsLobbyIconPresenter(UIFrame& frame, LobbyTopIconsController& icons, const IAdsModel& ads,
                                const IMobileProductService& products, SignalBus& signalBus,
                                CancellationToken lifetimeToken)
        : EventIconPresenter(frame, icons, ScreenIds::RemoveAdsLobbyIconPanel, FeatureTopPanel::RemoveAds, Side::Left)
        , _ads(ads)
        , _products(products)
        , _signalBus(signalBus)
        , _lifetimeToken(std::move(lifetimeToken))
    {
    }
    void Initialize() override
    {
        _signalBus.Subscribe(this, &RemoveAdsLobbyIconPresenter::OnStatusChanged);
        if (CanBuy())
            Forget(ShowIconAsync(nullptr, _lifetimeToken));
    }

protected:
    void InitView() override { Listen(View()->Button().Clicked, &RemoveAdsLobbyIconPresenter::OnClicked); }

private:
    bool CanBuy() const
    {
        // The order matters: ShouldProposeRemoveAds is true only with an active config, so the
        // dereference after it never meets an empty optional.
        return _ads.ShouldProposeRemoveAds() &&
               _products.GetItemForFeature(_ads.ActiveRemoveAdsConfig->PackageId, PaymentFeatureType::RemoveAds);
    }
    void OnStatusChanged(const ChangeRemoveAdsStatusSignal&)
    {
        // Any change of status comes here, RestoreAds included, so the model is asked again.
        // View() is tested because the icon may never have been shown.
        if (!_ads.ShouldProposeRemoveAds() && View())
            ClosePanel();
    }
    void OnClicked()
    {
        _signalBus.Fire(RemoveAdsPopupSignal{std::string(EnumName(PopupOpeningTrigger::RemoveAdsLobbyIcon))});
    }

    const IAdsModel& _ads;
    const IMobileProductService& _products;
    SignalBus& _signalBus;
    CancellationToken _lifetimeToken;
};
}
