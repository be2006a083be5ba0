/*
 * Adds to the common window events a click event for the save picked in the popup, with that
 * option's user id and its name as the button.
 */
#pragma once

#include "account/popups/save_progress_popup_presenter.h"
#include "analytics/windows/popup_event_builder.h"
#include "analytics/windows/window_analytics_tracker.h"

namespace velmora
{
// Reports which of two saves the player goes on with.
class SaveProgressPopupWindowAnalyticsTracker : public WindowAnalyticsTracker<SaveProgressPopupPresenter>
{
public:
    using WindowAnalyticsTracker::WindowAnalyticsTracker;

    void Init() override
    {
        // The base call keeps the open, close and continue reports. Listen notes how to
        // unsubscribe, so Dispose ends this subscription with the others.
        WindowAnalyticsTracker::Init();
        Listen(Presenter().Selected, &SaveProgressPopupWindowAnalyticsTracker::OnSelected);
    }

private:
    void OnSelected(const SaveProgressPopupOptionViewProperties& option)
    {
        auto builder = GetNewPopupBuilder();
        builder.AddOrSetParameter("chosen_user_id", option.UserId);
        PopupEventBuilder::SetProceedButtonName(builder, option.Option);
        SendAnalyticsController().TrackEvent(AnalyticsEvent::PopupClicked, std::move(builder));
    }
};
}
