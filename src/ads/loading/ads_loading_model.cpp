/*
 * Picks the loaded ad that pays most and hands ads out of the stock. Peek copies the best ad and
 * leaves it in; Take chooses through Peek and then removes that ad by its unit id.
 */
#include "ads/loading/ads_loading_model.h"

#include "foundation/time/date_time_provider.h"

#include <algorithm>

namespace velmora
{
std::optional<TimeSpan> AdUnitStatus::LoadingDuration() const
{
    return StartedAt ? std::optional(DateTimeProvider::Instance->Now() - *StartedAt) : std::nullopt;
}

std::optional<AdInfo> AdsLoadingModel::Peek(std::span<const AdFormat> adFormats) const
{
    const AdInfo* best = nullptr;
    // The strict comparison lets the ad added first win a tie: of 0.02, 0.05 and 0.05 the second
    // is taken.
    for (auto& ad : _loadedAds)
        if (std::ranges::count(adFormats, ad.AdFormat) && (!best || ad.Revenue > best->Revenue))
            best = &ad;
    return best ? std::optional(*best) : std::nullopt;
}

std::optional<AdInfo> AdsLoadingModel::Take(AdFormat adFormat)
{
    auto best = Peek(adFormat);
    return best ? TakeUnit(best->AdUnitIdentifier) : std::nullopt;
}

std::optional<AdInfo> AdsLoadingModel::TakeUnit(const std::string& adUnitId)
{
    auto found = std::ranges::find(_loadedAds, adUnitId, &AdInfo::AdUnitIdentifier);
    if (found == _loadedAds.end())
        return {};
    // Moved out before the erase, which makes the iterator invalid.
    auto ad = std::move(*found);
    _loadedAds.erase(found);
    return ad;
}

bool AdsLoadingModel::Contains(const std::string& adUnitId) const
{
    return std::ranges::count(_loadedAds, adUnitId, &AdInfo::AdUnitIdentifier) > 0;
}

void AdsLoadingModel::Clear(AdFormat adFormat)
{
    std::erase_if(_loadedAds, [&](auto& ad) { return ad.AdFormat == adFormat; });
}

// The pointer leads into the map, so a caller can change the status in place; it holds until that
// entry is erased.
AdUnitStatus* AdsLoadingModel::FindStatus(const std::string& adUnitId)
{
    auto found = AdUnitAdsLoadStatus.find(adUnitId);
    return found == AdUnitAdsLoadStatus.end() ? nullptr : &found->second;
}
}
