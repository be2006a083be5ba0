#include "ads/placements/rechargeable_ads_availability_analyzer.h"

#include <fmt/ranges.h>

namespace velmora
{
void ReportNoAdsLoaded(IServerLogController& serverLog, AdPlacement adPlacement, const std::vector<AdFormat>& formats)
{
    std::vector<std::string_view> names;
    for (auto format : formats)
        names.push_back(EnumName(format));
    serverLog.SendClientLog(
        "Ads offer will not be shown because no ads were loaded.",
        AnalyticsEventParametersBuilder()
            .SetErrorMessage(fmt::format(
                "Available ad formats: {}. Look for \"AdLoaded\" with \"fail\" status BI event for a reason.",
                fmt::join(names, ", ")))
            .AddOrSetParameter(ServerLogFields::Placement, CamelCaseToUnderscore(EnumName(adPlacement))));
}

std::optional<RechargeableAdsAvailabilityAnalyzer::Offer>
RechargeableAdsAvailabilityAnalyzer::FindOffer(AdPlacement adPlacement) const
{
    auto formats = FormatsOf(_placements.Where(adPlacement, false, false));
    if (formats.empty())
        return {};
    auto ad = _ads.Peek(formats);
    if (!ad)
    {
        ReportNoAdsLoaded(_serverLog, adPlacement, formats);
        return {};
    }
    auto rewards = _rewards.FirstOrDefault(adPlacement, ad->Revenue);
    if (!rewards || rewards->RewardAmount <= 0)
        return {};
    if (rewards->AttemptsPerDay && _attempts.GetUsedAttemptsCount(adPlacement) >= *rewards->AttemptsPerDay)
        return {};
    return Offer{*ad, *rewards};
}
}
