/*
 * Listens to the console's visibility from Initialize on and, when it opens, hides the active
 * banner and the active mrec through their providers.
 */
#pragma once

#include "ads/providers/i_ads_provider.h"
#include "engine/console/console.h"
#include "engine/container/lifecycle.h"

namespace velmora
{
// Takes the ads at the foot of the screen away when the developers' console opens.
class DebugConsoleBannerVisibilityController : public IInitializable
{
public:
    DebugConsoleBannerVisibilityController(IBannerAdsProvider& banner, IMrecAdsProvider& mrec)
        : _banner(banner)
        , _mrec(mrec)
    {
    }
    void Initialize() override
    {
        Console::VisibilityChanged.Add(this, &DebugConsoleBannerVisibilityController::OnVisibilityChanged);
    }

private:
    void OnVisibilityChanged(bool isVisible)
    {
        // Closing the console brings nothing back: an ad hidden here stays away until something
        // else shows it.
        if (!isVisible)
            return;
        _banner.HideActiveBanner();
        _mrec.HideActiveMrec();
    }

    IBannerAdsProvider& _banner;
    IMrecAdsProvider& _mrec;
};
}
