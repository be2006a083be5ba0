#include "analytics/trackers/rest_api_analytics_event_tracker.h"

#include "foundation/environments/environments_config.h"
#include "foundation/http/http_client.h"

namespace velmora
{
Task<> RestApiAnalyticsEventTracker::TrackEventAsync(AnalyticsRecord record)
{
    Tell("A record is sent", EventTracking, record);
    co_await _httpClient.Post(_environmentsConfig.LogsServerUrl() + "/log", Json(record).Write());
}
}
