#pragma once

#include "ads/offers/message_tooltip_panel.h"
#include "ads/providers/ads_provider.h"

namespace velmora
{
// Plays an ad for somebody who pressed a button of a window to get something for it.
class AdWatcher
{
public:
    AdWatcher(const AdsProvider& ads, MessageTooltipPanelPresenter& tooltip, CancellationToken lifetimeToken)
        : _ads(ads)
        , _tooltip(tooltip)
        , _lifetimeToken(std::move(lifetimeToken))
    {
    }

    // True in the moment when the reward is earned: give it at once, also when the window has gone meanwhile. Whoever
    // gets none is told so at the button, and may try again.
    Task<bool> WatchAsync(AdFormat format, AdPlacement placement, Ref<Button> button, IUIFrameWindowPresenter* window,
                          const char* refusal = DefaultTooltipMessages::NoInternet) const;

private:
    const AdsProvider& _ads;
    MessageTooltipPanelPresenter& _tooltip;
    CancellationToken _lifetimeToken;
};
}
