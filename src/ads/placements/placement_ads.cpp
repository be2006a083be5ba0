/*
 * Turns a placement into a loaded ad: the placement rows give the allowed formats, and the loading
 * model is asked for an ad among them. Having no allowed format ends quietly, while allowed
 * formats with no ad are reported to the server log.
 */
#include "ads/placements/placement_ads.h"

#include <fmt/ranges.h>

namespace velmora
{
std::optional<AdInfo> PlacementAds::Find(AdPlacement adPlacement, bool isNextLevelAttempt) const
{
    auto formats = FormatsOf(_placements.Where(adPlacement, isNextLevelAttempt, false));
    if (formats.empty())
        return {};
    auto ad = _ads.Peek(formats);
    if (!ad)
        ReportNoAdsLoaded(_serverLog, adPlacement, formats);
    return ad;
}

void ReportNoAdsLoaded(IServerLogController& serverLog, AdPlacement adPlacement, const std::vector<AdFormat>& formats)
{
    std::vector<std::string_view> names;
    // These are views, so the names behind them must live until the message is formatted.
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
}
