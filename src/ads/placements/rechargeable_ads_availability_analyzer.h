#pragma once

#include "ads/loading/ads_loading_model.h"
#include "ads/placements/ad_placement_config.h"
#include "ads/placements/ad_placement_rewards_config.h"
#include "ads/placements/ads_rechargeable_rewards_model.h"
#include "analytics/server_log_controller.h"

namespace velmora
{
// Tells those who look after ads why an offer wasn't made.
void ReportNoAdsLoaded(IServerLogController& serverLog, AdPlacement adPlacement, const std::vector<AdFormat>& formats);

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

    RechargeableAdsAvailabilityAnalyzer(const AdPlacementConfigService& placements, const AdsLoadingModel& ads,
                                        const AdsRechargeableRewardsModel& attempts,
                                        const AdPlacementRewardsConfigService& rewards, IServerLogController& serverLog)
        : _placements(placements)
        , _ads(ads)
        , _attempts(attempts)
        , _rewards(rewards)
        , _serverLog(serverLog)
    {
    }

    std::optional<Offer> FindOffer(AdPlacement adPlacement) const;
    bool CanShow(AdPlacement adPlacement) const { return FindOffer(adPlacement).has_value(); }

private:
    const AdPlacementConfigService& _placements;
    const AdsLoadingModel& _ads;
    const AdsRechargeableRewardsModel& _attempts;
    const AdPlacementRewardsConfigService& _rewards;
    IServerLogController& _serverLog;
};
}
