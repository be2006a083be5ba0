/*
 * Every property goes through Set, which converts it to text and puts it into a waiting map.
 * SetWaiting empties that map into the SDK, at once when Firebase is ready or else when its
 * initialization finishes.
 */
#include "economy/analytics/firebase_analytics_user_property_tracker.h"

#include "account/cloud_platform/firebase_initializer.h"
#include "analytics/trackers/firebase_analytics_data_converter.h"
#include "services/analytics_sdk.h"

namespace velmora
{
void FirebaseAnalyticsUserPropertyTracker::Initialize()
{
    _initializer.InitializationFinished.Add(this, &FirebaseAnalyticsUserPropertyTracker::SetWaiting);
}

void FirebaseAnalyticsUserPropertyTracker::SetUserProperties(const AnalyticsRecord& parameters)
{
    for (auto& [key, value] : FirebaseAnalyticsDataConverter::ConvertUserProperties(parameters))
        Set(key, value);
}

void FirebaseAnalyticsUserPropertyTracker::SetBoosters()
{
    AnalyticsEventParametersBuilder boosters;
    _ownedGoods.SetPreLevelBoosters(boosters);
    _ownedGoods.SetBoosters(boosters);
    SetUserProperties(boosters.Parameters());
}

void FirebaseAnalyticsUserPropertyTracker::Set(std::string key, const AnalyticsValue& value)
{
    // A value that cannot be converted changes nothing: an older text waiting under this key
    // stays.
    if (auto text = FirebaseAnalyticsDataConverter::TryConvertToUserPropertyValue(key, value))
        _waiting[key] = *text;
    if (_initializer.Initialized())
        SetWaiting();
}

void FirebaseAnalyticsUserPropertyTracker::SetWaiting()
{
    // The map is swapped for an empty one before sending, so each text is handed over once.
    for (auto& [key, text] : std::exchange(_waiting, {}))
        Tell("A property of the player is told", [&] { _sdk.SetUserProperty(key, text); });
}
}
