#pragma once

#include "ads/providers/ad_info.h"
#include "engine/time/date_time.h"

#include <map>
#include <optional>
#include <span>
#include <vector>

namespace velmora
{
// Where a unit's request stands.
enum class AdLoadStatus : std::int32_t
{
    Loading = 0,
    LatencyTimeOutReached = 1, // the next unit is asked meanwhile; an answer still counts
    Failed = 2                 // not asked again in this run
};

struct AdUnitStatus
{
    int RequestAttempt = 0;
    int ResponseCount = 0; // counted by who reports them
    velmora::AdLoadStatus AdLoadStatus{};
    std::optional<DateTime> StartedAt;

    std::optional<TimeSpan> LoadingDuration() const;
};

// The ads that are loaded and not used up yet, and where the requests for more stand. A banner stays in it while it is
// on the screen.
class AdsLoadingModel
{
public:
    // The one that pays most.
    std::optional<AdInfo> Peek(AdFormat adFormat) const { return Peek(std::span(&adFormat, 1)); }
    std::optional<AdInfo> Peek(std::span<const AdFormat> adFormats) const;
    std::optional<AdInfo> Take(AdFormat adFormat);
    // The ad of this unit; nothing when there is none.
    std::optional<AdInfo> TakeUnit(const std::string& adUnitId);

    bool Contains(AdFormat adFormat) const { return Peek(adFormat).has_value(); }
    bool Contains(const std::string& adUnitId) const;
    void Add(AdInfo adInfo) { _loadedAds.push_back(std::move(adInfo)); }
    void Clear(AdFormat adFormat);
    const std::vector<AdInfo>& LoadedAds() const { return _loadedAds; }

    AdUnitStatus* FindStatus(const std::string& adUnitId);
    std::map<std::string, AdUnitStatus> AdUnitAdsLoadStatus;

private:
    std::vector<AdInfo> _loadedAds;
};
}
