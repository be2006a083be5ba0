#include "analytics/trackers/rest_api_analytics_event_tracker.h"

#include "analytics/server_log_fields.h"
#include "foundation/environments/environments_config.h"
#include "foundation/http/http_client.h"

namespace velmora
{
Task<> RestApiAnalyticsEventTracker::TrackEventAsync(AnalyticsRecord record)
{
    // What the store said of a purchase is for those who count what advertising brings.
    record.Remove(ServerLogFields::PurchasedProduct);
    Tell("A record is sent", EventTracking, record);
    co_await _httpClient.Post(_environmentsConfig.LogsServerUrl() + "/log", Json(record).Write());
}
}
