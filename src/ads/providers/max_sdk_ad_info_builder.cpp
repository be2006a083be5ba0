/*
 * Translates the network's ads and errors into AdInfo and AdErrorInfo, which the providers hand to
 * their listeners. Where the network has said nothing, it fills in defaults, and for pretended ads
 * it makes up values. The methods are const and keep no state between calls; the placement of a
 * served ad is recovered from its text label by ParsedPlacement.
 */
#include "ads/providers/max_sdk_ad_info_builder.h"

#include "engine/base/enum_names.h"
#include "engine/text/text.h"

#include <fmt/format.h>
#include <limits>

namespace velmora
{
namespace
{
// Marks an error that has no code from a mediated network. The lowest 32-bit value is used rather
// than 0, so it can be told from a reported 0.
constexpr std::int32_t NoCode = std::numeric_limits<std::int32_t>::min();
}

// Tick calls this for every answer, failures included, so it has to cope with an ad whose label
// names no placement: that one becomes Unavailable instead of an error.
AdInfo MaxSdkAdInfoBuilder::CreateAdInfo(AdFormat format, const std::string& adUnitId,
                                         const services::ServedAd& ad) const
{
    return {.AdUnitIdentifier = adUnitId,
            .AdFormat = format,
            .AdPlatform = MaxSdkAdPlatform,
            .Currency = MaxSdkCurrency,
            .NetworkName = ad.networkName,
            .NetworkPlacement = ad.networkPlacement,
            .Placement = ParsedPlacement(ad.placement),
            .CreativeIdentifier = ad.creativeId,
            .Revenue = ad.revenue,
            .RevenuePrecision = ad.revenuePrecision,
            .LatencyMilliseconds = ad.latencyMilliseconds};
}

AdErrorInfo MaxSdkAdInfoBuilder::CreateAdErrorInfo(AdFormat format, const std::string& adUnitId,
                                                   const services::AdError& error) const
{
    return {.AdUnitIdentifier = adUnitId,
            .AdFormat = format,
            .ErrorCode = error.code,
            .Message = error.message,
            .MediatedNetworkErrorCode = error.mediatedNetworkCode,
            .MediatedNetworkErrorMessage = error.mediatedNetworkMessage,
            .AdLoadFailureInfo = error.loadFailureInfo,
            .LatencyMilliseconds = error.latencyMilliseconds};
}

// The fields not named here, such as the network and the revenue, keep the defaults of AdInfo.
// Designated initializers must follow the order in which the fields are declared, so a new one has
// to be put in its place.
AdInfo MaxSdkAdInfoBuilder::CreateDefaultAdInfo(AdFormat format, AdPlacement placement,
                                                const std::string& adUnitId) const
{
    return {.AdUnitIdentifier = adUnitId,
            .AdFormat = format,
            .AdPlatform = MaxSdkAdPlatform,
            .Currency = MaxSdkCurrency,
            .Placement = placement};
}

// The code and message come from the caller; the mediated network's part is filled with NoCode and
// "Unknown", because no network took part in the failure.
AdErrorInfo MaxSdkAdInfoBuilder::CreateDefaultAdErrorInfo(AdFormat format, const std::string& adUnitId,
                                                          const std::string& errorCode,
                                                          const std::string& message) const
{
    return {.AdUnitIdentifier = adUnitId,
            .AdFormat = format,
            .ErrorCode = errorCode,
            .Message = message,
            .MediatedNetworkErrorCode = NoCode,
            .MediatedNetworkErrorMessage = "Unknown",
            .AdLoadFailureInfo = "Unknown"};
}

// No ad was picked, so the ad unit stays empty. TellNotReady also uses this message as the text of
// the exception that the asker gets.
AdErrorInfo MaxSdkAdInfoBuilder::CreateAdNotReadyErrorInfo(AdFormat format) const
{
    return CreateDefaultAdErrorInfo(format, "", AdDisplayFailedErrorCode,
                                    fmt::format("Displaying {} ad failed. Ad not ready", EnumName(format)));
}

// Platform, currency and network differ from the real ones, so a listener can tell pretended
// revenue from paid: "FakeUSD" never equals MaxSdkCurrency.
AdInfo MaxSdkAdInfoBuilder::CreateFakeAdInfo(AdFormat format, const std::string& adUnitId, AdPlacement placement,
                                             double revenue) const
{
    return {.AdUnitIdentifier = adUnitId,
            .AdFormat = format,
            .AdPlatform = "FakeAppLovin",
            .Currency = "FakeUSD",
            .NetworkName = "FakeNetwork",
            .NetworkPlacement = "FakeNetworkPlacement",
            .Placement = placement,
            .CreativeIdentifier = "11",
            .Revenue = revenue,
            .RevenuePrecision = "exact"};
}

AdErrorInfo MaxSdkAdInfoBuilder::CreateFakeAdErrorInfo(AdFormat format) const
{
    return {.AdFormat = format,
            .ErrorCode = AdDisplayFailedErrorCode,
            .Message = "Fake Message",
            .MediatedNetworkErrorCode = NoCode,
            .MediatedNetworkErrorMessage = "Fake",
            .AdLoadFailureInfo = "Fake"};
}

// Reverses the EnumName with which the providers label an ad when they show it, so renaming a
// placement changes both directions together. Case doesn't matter: "levelbottombanner" finds the
// placement named LevelBottomBanner.
AdPlacement MaxSdkAdInfoBuilder::ParsedPlacement(std::string_view label) const
{
    for (auto placement : EnumValues<AdPlacement>())
        if (EqualIgnoringCase(EnumName(placement), label))
            return placement;
    return AdPlacement::Unavailable;
}
}
