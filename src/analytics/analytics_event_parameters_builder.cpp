/*
 * Holds the longer parts of the builder: merging and reading parameters, making the final record,
 * printing it, and the setters that turn their value into text first. Those setters end in Set,
 * like the ones in the header.
 */
#include "analytics/analytics_event_parameters_builder.h"

#include <fmt/format.h>

#include <algorithm>

namespace velmora
{
using Builder = AnalyticsEventParametersBuilder;

Builder& Builder::AddOrSetParameters(const AnalyticsRecord& parameters)
{
    // On a shared name the incoming value wins; other parameters already set stay.
    for (auto& [key, value] : parameters)
        AddOrSetParameter(key, value);
    return *this;
}

AnalyticsValue Builder::GetParameterValue(const std::string& key) const
{
    auto* value = _parameters.Find(key);
    // A missing name gives a default value, not an error.
    return value ? *value : AnalyticsValue();
}

AnalyticsRecord Builder::Build() const
{
    AnalyticsRecord record;
    for (auto& [key, value] : _parameters)
        if (!value.IsEmpty())
            record.Add(key, value);
    return record;
}

std::string Builder::ConvertParametersToString(const AnalyticsRecord& parameters)
{
    // The first pass finds the longest name, the second pads to it. With names of 2 and 4
    // characters, the shorter gets two spaces and the equals signs line up. Every line starts with
    // a line break, the first included.
    std::size_t longest = 0;
    for (auto& [key, value] : parameters)
        longest = std::max(longest, key.size());
    std::string text;
    for (auto& [key, value] : parameters)
        text += fmt::format("\n{:<{}}  =  {}", key, longest, value.ToText());
    return text;
}

Builder& Builder::SetType(std::string_view value)
{
    return Set(ServerLogFields::Type, CamelCaseToUnderscore(value));
}

Builder& Builder::SetBiEvent(std::string_view value)
{
    return Set(ServerLogFields::BiEvent, CamelCaseToUnderscore(value));
}

Builder& Builder::SetErrorType(std::string_view value)
{
    return Set(ServerLogFields::ErrorType, CamelCaseToUnderscore(value));
}

Builder& Builder::SetJoinedRaceTime(DateTime value)
{
    return Set(ServerLogFields::JoinedRaceTime, value.Format("MM/dd/yyyy HH:mm:ss"));
}

Builder& Builder::SetLeaderboardResults(const std::vector<int>& scores)
{
    std::string text;
    // Scores 30 and 20 become "30;20"; no scores give an empty text.
    for (int score : scores)
        text += (text.empty() ? "" : ";") + std::to_string(score);
    return Set(ServerLogFields::LeaderboardResults, text);
}
}
