#pragma once

#include "ads/providers/ad_info.h"
#include "services/ads/ad_network.h"

namespace velmora
{
// Puts what the network tells into the game's own words.
class MaxSdkAdInfoBuilder
{
public:
    static constexpr const char* MaxSdkAdPlatform = "AppLovin";
    static constexpr const char* MaxSdkCurrency = "USD";
    const std::string AdDisplayFailedErrorCode = services::AdError::DisplayFailed;

    AdInfo CreateAdInfo(AdFormat format, const std::string& adUnitId, const services::ServedAd& ad) const;
    AdErrorInfo CreateAdErrorInfo(AdFormat format, const std::string& adUnitId, const services::AdError& error) const;

    // For an ad of which nothing more is known.
    AdInfo CreateDefaultAdInfo(AdFormat format, AdPlacement placement, const std::string& adUnitId) const;
    AdErrorInfo CreateDefaultAdErrorInfo(AdFormat format, const std::string& adUnitId, const std::string& errorCode,
                                         const std::string& message) const;
    AdErrorInfo CreateAdNotReadyErrorInfo(AdFormat format) const;

    AdInfo CreateFakeAdInfo(AdFormat format, const std::string& adUnitId, AdPlacement placement, double revenue) const;
    AdErrorInfo CreateFakeAdErrorInfo(AdFormat format) const;

    // The network's label is a placement's name; `Unavailable` when it is none.
    AdPlacement ParsedPlacement(std::string_view label) const;
};
}
