#pragma once

#include "ads/placements/ad_placement_rewards_config.h"
#include "ads/placements/ads_rechargeable_rewards_model.h"
#include "ads/placements/placement_ads.h"

namespace velmora
{
// Whether a reward for an ad can be offered now.
class RechargeableAdsAvailabilityAnalyzer
{
public:
    // The ad that is there, and what it gives.
    struct Offer
    {
        AdInfo Ad;
        AdPlacementRewardsConfig Rewards;
    };

    RechargeableAdsAvailabilityAnalyzer(const PlacementAds& ads, const AdsRechargeableRewardsModel& attempts,
                                        const AdPlacementRewardsConfigService& rewards)
        : _ads(ads)
        , _attempts(attempts)
        , _rewards(rewards)
    {
    }

    std::optional<Offer> FindOffer(AdPlacement adPlacement) const;
    bool CanShow(AdPlacement adPlacement) const { return FindOffer(adPlacement).has_value(); }

private:
    const PlacementAds& _ads;
    const AdsRechargeableRewardsModel& _attempts;
    const AdPlacementRewardsConfigService& _rewards;
};
}
