/*
 * Sends events and client errors to the analytics SDK by one path, LogAsync, which waits for the
 * SDK, passes on the user id, converts the record and logs it. Events and errors differ in their
 * names and in the parameters they leave out.
 */
#include "analytics/trackers/firebase_analytics_event_tracker.h"

#include "account/cloud_platform/firebase_initializer.h"
#include "account/user_model.h"
#include "analytics/trackers/firebase_analytics_data_converter.h"
#include "services/analytics_sdk.h"

namespace velmora
{
namespace
{
// An error is worth nothing without its message.
const std::vector<std::string_view>& IgnoredErrorParameters()
{
    static const auto ignored = []
    {
        // A copy, made on the first call, so the shared list keeps Message for ordinary events.
        auto all = FirebaseAnalyticIgnoredEventsConfig::IgnoredEventParameters;
        std::erase(all, ServerLogFields::Message);
        return all;
    }();
    return ignored;
}
}

void FirebaseAnalyticsEventTracker::Initialize()
{
    _userModel.UserIdChanged.Add(this, &FirebaseAnalyticsEventTracker::SetUserId);
}

Task<> FirebaseAnalyticsEventTracker::TrackEventAsync(AnalyticsEvent analyticsEvent, AnalyticsRecord record)
{
    return LogAsync(CamelCaseToUnderscore(EnumName(analyticsEvent)), EnumName(analyticsEvent), std::move(record),
                    FirebaseAnalyticIgnoredEventsConfig::IgnoredEventParameters);
}

Task<> FirebaseAnalyticsEventTracker::TrackClientErrorAsync(std::string analyticsEvent, AnalyticsRecord record)
{
    return LogAsync(analyticsEvent, "ClientError", std::move(record), IgnoredErrorParameters());
}

// The name and the record are taken by value because the coroutine may outlast its caller's
// variables while it waits. The ignored list is a view, so it must live as long; both lists passed
// here are static.
Task<> FirebaseAnalyticsEventTracker::LogAsync(std::string name, std::string_view writtenName, AnalyticsRecord record,
                                               std::span<const std::string_view> ignored)
{
    co_await _initializer.WaitInitialisedAsync(_lifetime);
    // Catches up on an id that changed before the SDK was ready, which SetUserId had let pass.
    SetUserId(_userModel.UserId().value_or(""));
    Json::MemberMap parameters;
    // A value that Convert gives nothing for is left out.
    for (auto& [key, value] : FirebaseAnalyticsDataConverter::ConverterEventParameters(writtenName, record, ignored))
        if (auto converted = FirebaseAnalyticsDataConverter::Convert(value))
            parameters[key] = *converted;
    _sdk.LogEvent(name, parameters);
}

// Until the SDK is ready it has to wait for the first event.
void FirebaseAnalyticsEventTracker::SetUserId(const std::string& id)
{
    if (_initializer.Initialized() && !id.empty())
        _sdk.SetUserId(id);
}
}
