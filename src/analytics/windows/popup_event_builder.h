#pragma once

#include "analytics/analytics_event_parameters_builder.h"
#include "analytics/popup_opening_trigger.h"

namespace velmora
{
// What every report of a popup tells, also for what only looks like one: a panel, an offered ad.
struct PopupEventBuilder
{
    static AnalyticsEventParametersBuilder GetNew(const std::string& popupName, const std::string& windowId,
                                                  PopupOpeningTrigger openingTrigger);
    static AnalyticsEventParametersBuilder& SetProceedButtonName(AnalyticsEventParametersBuilder& builder,
                                                                 const std::string& buttonName);
};
}
