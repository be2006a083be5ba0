/*
 * Makes an offer only if an ad is loaded, its revenue earns a positive reward and attempts are
 * left today.
 */
#include "ads/placements/rechargeable_ads_availability_analyzer.h"

namespace velmora
{
std::optional<RechargeableAdsAvailabilityAnalyzer::Offer>
RechargeableAdsAvailabilityAnalyzer::FindOffer(AdPlacement adPlacement) const
{
    auto ad = _ads.Find(adPlacement);
    if (!ad)
        return {};
    auto rewards = _rewards.FirstOrDefault(adPlacement, ad->Revenue);
    if (!rewards || rewards->RewardAmount <= 0)
        return {};
    // With a limit of 3, 2 used attempts still pass and 3 are refused.
    if (rewards->AttemptsPerDay && _attempts.GetUsedAttemptsCount(adPlacement) >= *rewards->AttemptsPerDay)
        return {};
    return Offer{*ad, *rewards};
}
}
