/*
 * Routes each request for an ad to the provider of its format and turns the way that provider's
 * task ends into an AdResult. Both ShowAdAsync overloads go through WatchAdAsync, so they treat
 * errors alike.
 */
#include "ads/providers/ads_provider.h"

#include "ads/placements/ad_placement_config.h"

#include <stdexcept>

namespace velmora
{
IAdsProvider& AdsProvider::GetAdsProvider(AdFormat adFormat) const
{
    switch (adFormat)
    {
    case AdFormat::Rewarded:
        return _rewarded;
    case AdFormat::Interstitial:
        return _interstitial;
    case AdFormat::Banner:
        return _banner;
    case AdFormat::Mrec:
        return _mrec;
    }
    throw std::out_of_range("adFormat");
}

Task<AdResult> AdsProvider::WatchAdAsync(AdFormat adFormat, AdPlacement adPlacement) const
{
    try
    {
        // The lookup stands inside the try, so a format without a provider ends as NotShown too.
        // AdLeft is itself a std::exception: its handler must come first, or leaving early would
        // count as NotShown.
        co_await GetAdsProvider(adFormat).ShowAsync(adPlacement, _lifetimeToken);
    }
    catch (const AdLeft&)
    {
        co_return AdResult::Left;
    }
    catch (const std::exception&)
    {
        co_return AdResult::NotShown;
    }
    co_return AdResult::Watched;
}

Task<bool> AdsProvider::ShowAdAsync(AdFormat adFormat, AdPlacement adPlacement) const
{
    co_return co_await WatchAdAsync(adFormat, adPlacement) == AdResult::Watched;
}

Task<bool> AdsProvider::ShowAdAsync(const AdPlacementConfig& placement) const
{
    return ShowAdAsync(placement.AdFormat, placement.AdPlacement);
}
}
