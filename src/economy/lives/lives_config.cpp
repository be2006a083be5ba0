#include "economy/lives/lives_config.h"

#include "engine/base/log.h"

namespace velmora
{
float LivesConfig::LifeRefillDurationSeconds() const
{
    auto seconds = _remoteConfig.TryGetValue<float>("LifeRefillDurationSeconds");
    if (seconds && *seconds > 0)
        return *seconds;
    if (seconds)
        LogError("LivesConfig: Remote 'LifeRefillDurationSeconds' value isn't positive. Skipping.");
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
