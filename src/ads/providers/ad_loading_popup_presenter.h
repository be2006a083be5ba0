#pragma once

#include "ads/providers/i_ads_provider.h"
#include "ui/windows/base_window_presenter.h"

namespace velmora
{
// "One moment…": from the wish for a full-screen ad until it is there, or can't be shown.
class AdLoadingPopupPresenter : public BaseWindowPresenter<>, public IInitializable, public IDisposable
{
public:
    AdLoadingPopupPresenter(UIFrame& frame, IRewardedAdsProvider& rewarded, IInterstitialAdsProvider& interstitial)
        : BaseWindowPresenter(frame, "AdLoadingPopup")
        , _rewarded(rewarded)
        , _interstitial(interstitial)
    {
    }
    void Initialize() override;
    void Dispose() override { TryCloseLoadingWindow(); }

private:
    void OnDisplayRequested();
    void TryCloseLoadingWindow();

    IRewardedAdsProvider& _rewarded;
    IInterstitialAdsProvider& _interstitial;
    std::optional<CancellationSource> _opening;
};
}
