/*
 * Pairs each window presenter with a tracker, then starts and disposes the trackers together. A
 * predefined tracker is preferred, and a common one is made where none fits.
 */
#include "analytics/windows/window_analytics_tracker_controller.h"

#include <algorithm>

namespace velmora
{
std::shared_ptr<IWindowAnalyticsTracker>
WindowAnalyticsTrackerController::FindTracker(IUIFrameWindowPresenter& presenter) const
{
    // The typeid of a reference is that of the actual object, so a tracker for a base presenter
    // doesn't match a derived one.
    auto own = std::ranges::find_if(_predefinedTrackers,
                                    [&](auto* tracker) { return tracker->PresenterType() == typeid(presenter); });
    if (own == _predefinedTrackers.end())
        return Make<AnyWindowAnalyticsTracker>(presenter, _sendAnalyticsController, _biIdProvider);
    // The container keeps it.
    return std::shared_ptr<IWindowAnalyticsTracker>(std::shared_ptr<void>(), *own);
}

void WindowAnalyticsTrackerController::Initialize()
{
    for (auto* presenter : _presenters)
        _trackers.push_back(FindTracker(*presenter));
    for (auto& tracker : _trackers)
        tracker->Init();
}

void WindowAnalyticsTrackerController::Dispose()
{
    for (auto& tracker : _trackers)
        tracker->Dispose();
    // Releases the common trackers made here; predefined ones are only pointed at and live on.
    _trackers.clear();
}
}
