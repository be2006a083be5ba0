#include "analytics/send_analytics_controller.h"

#include "engine/base/enum_names.h"
#include "engine/text/text.h"

namespace velmora
{
void LocalAnalyticsController::TrackEvent(AnalyticsEvent analyticsEvent, AnalyticsEventParametersBuilder parameters)
{
    auto record = parameters.Build();
    _logger.Debug("{} {}", CamelCaseToUnderscore(EnumName(analyticsEvent)), Json(record).Write());
    Tell("Analytics", Tracked, analyticsEvent, record);
}
}
