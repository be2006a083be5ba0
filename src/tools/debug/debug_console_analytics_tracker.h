/*
 * Sends one analytics event when the console is first shown. Initialize subscribes to the
 * console's changes of visibility, and the handler unsubscribes as soon as it sees the console
 * open. Being hidden is ignored and leaves the subscription in place.
 */
#pragma once

#include "analytics/send_analytics_controller.h"
#include "engine/console/console.h"
#include "engine/container/lifecycle.h"

namespace velmora
{
// Reports that somebody opened the developers' console, once a run, so that what they reach can be told apart.
class DebugConsoleAnalyticsTracker : public IInitializable
{
public:
    // Both words pass through CamelCaseToUnderscore before they are sent, so the event carries the
    // converted form.
    static constexpr const char* PopupName = "OpenDebugger";
    static constexpr const char* PopupType = "Monitor";

    explicit DebugConsoleAnalyticsTracker(ISendAnalyticsController& sendAnalyticsController)
        : _sendAnalyticsController(sendAnalyticsController)
    {
    }
    void Initialize() override
    {
        Console::VisibilityChanged.Add(this, &DebugConsoleAnalyticsTracker::OnVisibilityChanged);
    }

private:
    void OnVisibilityChanged(bool isVisible)
    {
        if (!isVisible)
            return;
        // Removed before the event is sent, so that opening the console again reports nothing.
        Console::VisibilityChanged.Remove(this, &DebugConsoleAnalyticsTracker::OnVisibilityChanged);
        _sendAnalyticsController.TrackEvent(
            AnalyticsEvent::PopupOpened,
            AnalyticsEventParametersBuilder()
                .AddOrSetParameter(ServerLogFields::PopupName, CamelCaseToUnderscore(PopupName))
                .AddOrSetParameter(ServerLogFields::PopupType, CamelCaseToUnderscore(PopupType)));
    }

    ISendAnalyticsController& _sendAnalyticsController;
};
}
