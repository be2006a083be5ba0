/*
 * Follows one window's presenter and sends an event when it opens, closes or has a button clicked.
 * Init subscribes, and each subscription leaves behind a removal that Dispose runs. Reports start
 * from a fresh builder with the common popup parameters; those for opening, closing and continuing
 * then pass through a Fill hook that a derived tracker can override.
 */
#include "analytics/windows/window_analytics_tracker.h"

#include "analytics/windows/popup_event_builder.h"
#include "engine/tasks/time.h"
#include "engine/text/numbers.h"

namespace velmora
{
void AnyWindowAnalyticsTracker::Init()
{
    Listen(_presenter.WindowOpening, &AnyWindowAnalyticsTracker::OnWindowOpening);
    Listen(_presenter.WindowOpened, &AnyWindowAnalyticsTracker::OnWindowOpened);
    Listen(_presenter.CloseButtonClicked, &AnyWindowAnalyticsTracker::OnCloseButtonClicked);
    Listen(_presenter.ContinueButtonClicked, &AnyWindowAnalyticsTracker::OnContinueButtonClicked);
}

void AnyWindowAnalyticsTracker::Dispose()
{
    // The list is emptied before the removals run, so a second Dispose has nothing to do and a
    // later Init starts with a clean list.
    for (auto& remove : std::exchange(_removals, {}))
        remove();
}

AnalyticsEventParametersBuilder AnyWindowAnalyticsTracker::GetNewPopupBuilder() const
{
    auto id = _presenter.WindowId();
    // Text that matches no trigger is reported as Unknown, so the event is still sent.
    auto trigger = EnumValue<PopupOpeningTrigger>(_presenter.OpeningTrigger().value_or(""));
    return PopupEventBuilder::GetNew(_biIdProvider.GetBiId(id), id, trigger.value_or(PopupOpeningTrigger::Unknown));
}

void AnyWindowAnalyticsTracker::OnWindowOpening()
{
    // Both stamps are the starting point for OnWindowOpened, which reports the time and frames
    // passed since.
    _openingFrame = Time::Frame;
    _openingTime = Time::Now;
}

void AnyWindowAnalyticsTracker::OnWindowOpened()
{
    auto builder = GetNewPopupBuilder();
    FillOpenEventParameters(builder);
    // Halves go to the even neighbour: 2.5 is reported as 2 and 3.5 as 4.
    builder.SetDuration(static_cast<std::int64_t>(RoundToEven(Time::Now - _openingTime)))
        .SetFrames(static_cast<int>(Time::Frame - _openingFrame));
    _sendAnalyticsController.TrackEvent(AnalyticsEvent::PopupOpened, std::move(builder));
}

void AnyWindowAnalyticsTracker::OnCloseButtonClicked()
{
    auto builder = GetNewPopupBuilder();
    FillClosedEventParameters(builder);
    _sendAnalyticsController.TrackEvent(AnalyticsEvent::PopupClosed, std::move(builder));
}

void AnyWindowAnalyticsTracker::OnContinueButtonClicked()
{
    auto builder = GetNewPopupBuilder();
    // Set before the hook runs, so an override can put another button name in its place.
    PopupEventBuilder::SetProceedButtonName(builder, ProceedButtonName);
    FillSucceedEventParameters(builder);
    _sendAnalyticsController.TrackEvent(AnalyticsEvent::PopupClicked, std::move(builder));
}

// Sends the same event as the continue button, but without the Fill hook: a caller that needs more
// parameters builds the event itself.
void AnyWindowAnalyticsTracker::TrackClick(const std::string& buttonName)
{
    auto builder = GetNewPopupBuilder();
    PopupEventBuilder::SetProceedButtonName(builder, buttonName);
    _sendAnalyticsController.TrackEvent(AnalyticsEvent::PopupClicked, std::move(builder));
}
}
