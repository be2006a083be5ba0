#pragma once

#include "ads/offers/message_tooltip_panel.h"
#include "ads/providers/ads_provider.h"
#include "services/ads/ad_network.h"

namespace velmora
{
// Plays an ad for somebody who pressed a button of a window to get something for it.
class AdWatcher
{
public:
    AdWatcher(const AdsProvider& ads, const services::AdNetwork& network, MessageTooltipPanelPresenter& tooltip,
              CancellationToken lifetimeToken)
        : _ads(ads)
        , _network(network)
        , _tooltip(tooltip)
        , _lifetimeToken(std::move(lifetimeToken))
    {
    }

    // True in the moment when the reward is earned: give it at once, also when the window has gone meanwhile. Whoever
    // gets no ad is told so at the button, and may try again.
    Task<bool> WatchAsync(AdFormat format, AdPlacement placement, Ref<Button> button, IUIFrameWindowPresenter* window,
                          const char* refusal = DefaultTooltipMessages::NoInternet) const;
    // The ad stays until the player closes it. What they are to see of their reward waits for that.
    Task<> WaitUntilClosedAsync(CancellationToken token) const;

private:
    const AdsProvider& _ads;
    const services::AdNetwork& _network;
    MessageTooltipPanelPresenter& _tooltip;
    CancellationToken _lifetimeToken;
};
}
