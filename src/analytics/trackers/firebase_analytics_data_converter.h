#pragma once

#include "analytics/analytics_value.h"

#include <optional>
#include <span>
#include <string_view>
#include <vector>

namespace velmora
{
struct FirebaseAnalyticIgnoredEventsConfig
{
    // What the analytics SDK knows anyway, or keeps as the player's properties.
    static const std::vector<std::string_view> IgnoredEventParameters;
};

// What goes together as one text, since the SDK takes few parameters: the values of all members in this order, with ";"
// between them.
struct FirebaseAnalyticGroupedEventsConfig
{
    struct Group
    {
        std::string name;
        std::vector<std::string_view> members;
    };
    static const std::vector<Group> GroupedEventParameters;
    static const std::vector<Group> GroupedUserParameters;
};

// Writes records as the analytics SDK takes them: fewer and shorter values than the game's own server gets.
class FirebaseAnalyticsDataConverter
{
public:
    static constexpr int MaxEventParamsCount = 25;
    static constexpr int MaxEventParamLength = 100;
    static constexpr int UserPropertyValueMaxLength = 36;
    static constexpr int UserPropertyKeyMaxLength = 24;

    using Parameters = std::vector<std::pair<std::string, AnalyticsValue>>;

    static Parameters ConverterEventParameters(std::string_view eventName, const AnalyticsRecord& record,
                                               std::span<const std::string_view> ignored);
    // A text or a number; nothing for what the SDK can't take.
    static std::optional<Json> Convert(const AnalyticsValue& value);
    static Parameters ConvertUserProperties(const AnalyticsRecord& record);
    // The text to set, under the name that `key` has then. Nothing when it can't be set.
    static std::optional<std::string> TryConvertToUserPropertyValue(std::string& key, const AnalyticsValue& value);
    static std::string ConvertToString(const AnalyticsValue& value);
};
}
