#pragma once

#include "ads/providers/ad_info.h"
#include "config/environments/url_paths.h"
#include "config/remote/base_remote_config_initializer.h"

namespace velmora
{
// An ad unit: what the network is asked for, how long the game waits before it asks the next one too, and when it asks
// again after a failure.
struct MaxSdkAdUnitIdConfig : AConfigPayload
{
    velmora::AdFormat AdFormat{};
    std::string AdUnitId;
    std::optional<int> Priority; // the smaller, the earlier
    std::optional<float> LatencySeconds;
    OrderedMap<int, std::optional<int>> RetrySeconds; // by the number of the retry

    static void Describe(Columns<MaxSdkAdUnitIdConfig>& columns);
    // That of the first filled column with this number or a higher one. Nothing: no more retries.
    std::optional<int> TryGetRetryDelay(int loadAttempt) const;
};

// The units in the order in which they are asked.
class MaxSdkAdUnitIdConfigService
{
public:
    void SetConfigurations(std::vector<MaxSdkAdUnitIdConfig> rows);
    std::vector<MaxSdkAdUnitIdConfig> Where(AdFormat adFormat) const;
    const MaxSdkAdUnitIdConfig* FirstOrDefault(const std::string& adUnitId) const;
    const std::vector<MaxSdkAdUnitIdConfig>& Configurations() const { return _configurations; }

private:
    std::vector<MaxSdkAdUnitIdConfig> _configurations;
};

class MaxSdkAdUnitIdConfigInitializer : public TableInitializer<MaxSdkAdUnitIdConfig>
{
public:
    MaxSdkAdUnitIdConfigInitializer(RemoteConfigFiles& files, MaxSdkAdUnitIdConfigService& service)
        : TableInitializer(UrlPaths::AdUnitIdConfig, files,
                           [&](auto rows) { service.SetConfigurations(std::move(rows)); })
    {
    }
};
}
