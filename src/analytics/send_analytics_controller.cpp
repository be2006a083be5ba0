#include "analytics/send_analytics_controller.h"

#include "engine/base/log.h"
#include "engine/base/type_name.h"
#include "engine/outside/saved_values.h"

#include <algorithm>

namespace velmora
{
bool DebugAnalyticsLoggingConfiguration::IsEventsDebugLogEnabled() const
{
    return _saved && _saved->Get(EventsDebugLogEnabledPlayerPrefsKey, 0) == 1;
}

void DebugAnalyticsLoggingConfiguration::SetEventsDebugLogEnabled(bool isEnabled)
{
    if (_saved)
        _saved->Set(EventsDebugLogEnabledPlayerPrefsKey, isEnabled ? 1 : 0);
}

void SendAnalyticsController::TrackEvent(AnalyticsEvent analyticsEvent, AnalyticsEventParametersBuilder parameters)
{
    if (!std::ranges::all_of(_filters, [&](auto* filter) { return filter->Filter(analyticsEvent); }))
        return;
    auto name = EnumName(analyticsEvent);
    parameters.SetType(EnumName(ServerLogType::Bi)).SetMessage(std::string(name)).SetBiEvent(name);
    if (_logging.IsEventsDebugLogEnabled())
        _logger.Info("Track {} event. Parameters:\n{}", name,
                     AnalyticsEventParametersBuilder::ConvertParametersToString(parameters.Parameters()));
    for (auto* envelope : _envelopes)
        Tell("An event gets its envelope", [&] { envelope->Build(parameters); });
    auto record = parameters.Build();
    for (auto* tracker : _trackers)
        Forget(SendAsync(tracker, analyticsEvent, record));
}

Task<> SendAnalyticsController::SendAsync(IAnalyticsEventTracker* tracker, AnalyticsEvent analyticsEvent,
                                          AnalyticsRecord record)
{
    if (!IsTrackingEnabled)
        co_return;
    try
    {
        co_await tracker->TrackEventAsync(analyticsEvent, std::move(record));
    }
    catch (const OperationCancelled&)
    {
        throw;
    }
    catch (const std::exception& error)
    {
        LogWarning("Sending analytics event failed, tracker=\"{}\", analyticsEvent=\"{}\",error=\"{}\"",
                   ClassName(typeid(*tracker)), EnumName(analyticsEvent), error.what());
    }
}
}
