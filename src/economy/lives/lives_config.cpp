#include "economy/lives/lives_config.h"

#include "engine/base/log.h"

namespace velmora
{
namespace
{
// Others are slips of a table: no life would ever come back, or there would be no time between two.
bool IsRefillDuration(float seconds)
{
    return seconds > 0.001f && seconds < 1e9f;
}
}

float LivesConfig::LifeRefillDurationSeconds() const
{
    auto seconds = _remoteConfig.TryGetValue<float>("LifeRefillDurationSeconds");
    if (seconds && IsRefillDuration(*seconds))
        return *seconds;
    if (seconds)
        LogError("LivesConfig: Remote 'LifeRefillDurationSeconds' value {}. Skipping.",
                 *seconds > 0 ? "is out of range" : "isn't positive");
    return _config.LifeRefillDurationSeconds;
}

int LivesConfig::RefillPrice() const
{
    auto price = _remoteConfig.TryGetValue<int>("LivesRefillCoinsPrice", true);
    if (price && *price > 0)
        return *price;
    if (price)
        LogError("LivesConfig: Remote 'LivesRefillCoinsPrice' value is not positive. Skipping...");
    return DefaultRefillPrice;
}
}
