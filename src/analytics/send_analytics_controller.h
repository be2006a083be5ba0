#pragma once

#include "analytics/analytics_event.h"
#include "analytics/analytics_event_parameters_builder.h"
#include "engine/events/event.h"
#include "foundation/logging/dravo_logger.h"

namespace velmora
{
// The one way in which features report what happens.
class ISendAnalyticsController
{
public:
    virtual ~ISendAnalyticsController() = default;
    virtual void TrackEvent(AnalyticsEvent analyticsEvent, AnalyticsEventParametersBuilder parameters = {}) = 0;

    // While false, nobody outside hears of anything.
    bool IsTrackingEnabled = true;
};

// Nothing leaves this machine: events go to the log, where developers can turn them on, and to who listens here.
class LocalAnalyticsController : public ISendAnalyticsController
{
public:
    Event<AnalyticsEvent, const AnalyticsRecord&> Tracked;
    void TrackEvent(AnalyticsEvent analyticsEvent, AnalyticsEventParametersBuilder parameters = {}) override;

private:
    DravoLoggerOf<LocalAnalyticsController> _logger;
};
}
