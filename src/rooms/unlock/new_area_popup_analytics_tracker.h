/*
 * Tracks the new area popup like other windows, but puts its own button name into the event for
 * success.
 */
#pragma once

#include "analytics/windows/popup_event_builder.h"
#include "analytics/windows/window_analytics_tracker.h"
#include "rooms/unlock/new_area_popup.h"

namespace velmora
{
// Here the button that goes on unlocks the next room.
class NewAreaPopupAnalyticsTracker : public WindowAnalyticsTracker<NewAreaPopupPresenter>
{
public:
    static constexpr const char* ProceedButtonName = "unlock_button";

    using WindowAnalyticsTracker::WindowAnalyticsTracker;

protected:
    // The name goes in through PopupEventBuilder, and nothing else is added to the event here.
    void FillSucceedEventParameters(Builder& builder) override
    {
        PopupEventBuilder::SetProceedButtonName(builder, ProceedButtonName);
    }
};
}
