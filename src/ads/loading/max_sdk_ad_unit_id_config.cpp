/*
 * Ties table columns to the fields of ad unit rows, keeps the rows sorted by priority and answers
 * lookups on them. The order is made once in SetConfigurations, and Where keeps it in the copies
 * it returns.
 */
#include "ads/loading/max_sdk_ad_unit_id_config.h"

#include <limits>

namespace velmora
{
void MaxSdkAdUnitIdConfig::Describe(Columns<MaxSdkAdUnitIdConfig>& columns)
{
    columns.Required("ad_format", &MaxSdkAdUnitIdConfig::AdFormat)
        .Required("ad_unit_id", &MaxSdkAdUnitIdConfig::AdUnitId)
        .Optional("priority", &MaxSdkAdUnitIdConfig::Priority)
        .Optional("latency_seconds", &MaxSdkAdUnitIdConfig::LatencySeconds)
        .Map("retry_seconds", &MaxSdkAdUnitIdConfig::RetrySeconds)
        .Of<AConfigPayload>();
}

std::optional<int> MaxSdkAdUnitIdConfig::TryGetRetryDelay(int loadAttempt) const
{
    // Empty columns are skipped. With 5 seconds under 1, nothing under 2 and 30 under 3, attempt 2
    // gets 30 and attempt 4 gets nothing.
    std::optional<std::pair<int, int>> nearest;
    for (auto& [number, seconds] : RetrySeconds)
        if (seconds && number >= loadAttempt && (!nearest || number < nearest->first))
            nearest = {number, *seconds};
    return nearest ? std::optional(nearest->second) : std::nullopt;
}

void MaxSdkAdUnitIdConfigService::SetConfigurations(std::vector<MaxSdkAdUnitIdConfig> rows)
{
    // Rows without a priority go last, and rows of equal priority stay in the order they came in.
    std::ranges::stable_sort(rows, {},
                             [](auto& row) { return row.Priority.value_or(std::numeric_limits<std::int32_t>::max()); });
    _configurations = std::move(rows);
}

std::vector<MaxSdkAdUnitIdConfig> MaxSdkAdUnitIdConfigService::Where(AdFormat adFormat) const
{
    auto rows = _configurations;
    std::erase_if(rows, [&](auto& row) { return row.AdFormat != adFormat; });
    return rows;
}

const MaxSdkAdUnitIdConfig* MaxSdkAdUnitIdConfigService::FirstOrDefault(const std::string& adUnitId) const
{
    // The pointer leads into _configurations, so it must not be kept past the next
    // SetConfigurations.
    auto found = std::ranges::find(_configurations, adUnitId, &MaxSdkAdUnitIdConfig::AdUnitId);
    return found == _configurations.end() ? nullptr : &*found;
}
}
