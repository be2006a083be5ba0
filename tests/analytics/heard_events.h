#pragma once

#include "analytics/send_analytics_controller.h"

namespace velmora
{
// Takes the place of everybody outside: tests listen to what features report.
class HeardEvents : public ISendAnalyticsController
{
public:
    Event<AnalyticsEvent, const AnalyticsRecord&> Tracked;
    void TrackEvent(AnalyticsEvent analyticsEvent, AnalyticsEventParametersBuilder parameters) override
    {
        Tracked(analyticsEvent, parameters.Build());
    }
};
}
