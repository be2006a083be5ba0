#pragma once

#include "ads/loading/ads_loading_model.h"
#include "ads/placements/ad_placement_config.h"
#include "analytics/server_log_controller.h"

namespace velmora
{
// Finds the ad that is loaded for a place, for whoever offers something for it.
class PlacementAds
{
public:
    PlacementAds(const AdPlacementConfigService& placements, const AdsLoadingModel& ads,
                 IServerLogController& serverLog)
        : _placements(placements)
        , _ads(ads)
        , _serverLog(serverLog)
    {
    }

    // The one that pays most. None where no ad may come in this attempt at the level, or in the next one; and none when
    // none is loaded, which those who look after ads are told.
    std::optional<AdInfo> Find(AdPlacement adPlacement, bool isNextLevelAttempt = false) const;

private:
    const AdPlacementConfigService& _placements;
    const AdsLoadingModel& _ads;
    IServerLogController& _serverLog;
};

void ReportNoAdsLoaded(IServerLogController& serverLog, AdPlacement adPlacement, const std::vector<AdFormat>& formats);
}
