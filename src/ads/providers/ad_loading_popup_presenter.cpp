/*
 * Shows a waiting popup from the request for a rewarded or interstitial ad until it is displayed
 * or fails.
 */
#include "ads/providers/ad_loading_popup_presenter.h"

namespace velmora
{
void AdLoadingPopupPresenter::Initialize()
{
    // The casts give both providers the one type the braced list needs.
    for (IAdsProvider* provider : {static_cast<IAdsProvider*>(&_rewarded), static_cast<IAdsProvider*>(&_interstitial)})
    {
        provider->DisplayRequested.Add(this, &AdLoadingPopupPresenter::OnDisplayRequested);
        provider->Displayed.Add(this, &AdLoadingPopupPresenter::TryCloseLoadingWindow);
        provider->DisplayFailed.Add(this, &AdLoadingPopupPresenter::TryCloseLoadingWindow);
    }
}

void AdLoadingPopupPresenter::OnDisplayRequested()
{
    if (_opening)
        _opening->Cancel();
    _opening.emplace();
    if (!IsWindowOpenOrOpening())
        Forget(TryInstantiateAndOpenWindowAsync(nullptr, {}, _opening->Token()));
}

void AdLoadingPopupPresenter::TryCloseLoadingWindow()
{
    // Cancelled first, because a popup that is still opening would not pass the IsWindowOpen check
    // below.
    if (_opening)
        _opening->Cancel();
    _opening.reset();
    if (IsWindowOpen())
        CloseWindow(true);
}
}
