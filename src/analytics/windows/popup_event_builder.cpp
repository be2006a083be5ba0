/*
 * Builds the parameters that popup events have in common: name, type and trigger, with a clicked
 * button added on request. Values pass through CamelCaseToUnderscore, so callers hand in names as
 * the code spells them.
 */
#include "analytics/windows/popup_event_builder.h"

#include "analytics/windows/screen_types.h"

namespace velmora
{
// The name and the id come separately because popupName may be a replacement for reports, while
// the type is looked up by the window's id.
AnalyticsEventParametersBuilder PopupEventBuilder::GetNew(const std::string& popupName, const std::string& windowId,
                                                          PopupOpeningTrigger openingTrigger)
{
    return AnalyticsEventParametersBuilder()
        .AddOrSetParameter(ServerLogFields::PopupName, CamelCaseToUnderscore(popupName))
        .AddOrSetParameter(ServerLogFields::PopupType,
                           CamelCaseToUnderscore(EnumName(ScreenTypes::GetPopupType(windowId))))
        .AddOrSetParameter(ServerLogFields::Trigger, CamelCaseToUnderscore(EnumName(openingTrigger)));
}

AnalyticsEventParametersBuilder& PopupEventBuilder::SetProceedButtonName(AnalyticsEventParametersBuilder& builder,
                                                                         const std::string& buttonName)
{
    return builder.AddOrSetParameter(ServerLogFields::ButtonClicked, CamelCaseToUnderscore(buttonName));
}
}
