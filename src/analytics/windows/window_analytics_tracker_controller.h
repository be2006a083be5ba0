/*
 * Holds a scene's presenters and predefined trackers, along with the services that common trackers
 * need. Initialize fills the tracker list and Dispose empties it, so the two belong in pairs.
 */
#pragma once

#include "analytics/windows/window_analytics_tracker.h"
#include "engine/container/container.h"

namespace velmora
{
// Gives every window of a scene its tracker: its feature's own one, or the common one.
class WindowAnalyticsTrackerController : public IInitializable, public IDisposable
{
public:
    WindowAnalyticsTrackerController(All<IUIFrameWindowPresenter> presenters,
                                     All<IWindowAnalyticsTracker> predefinedTrackers,
                                     ISendAnalyticsController& sendAnalyticsController, BiIdProvider& biIdProvider)
        : _presenters(std::move(presenters))
        , _predefinedTrackers(std::move(predefinedTrackers))
        , _sendAnalyticsController(sendAnalyticsController)
        , _biIdProvider(biIdProvider)
    {
    }
    // Appends one tracker for each presenter, so a second call without Dispose would add another
    // set.
    void Initialize() override;
    void Dispose() override;

private:
    // The result owns a tracker made here, but not a predefined one.
    std::shared_ptr<IWindowAnalyticsTracker> FindTracker(IUIFrameWindowPresenter& presenter) const;

    All<IUIFrameWindowPresenter> _presenters;
    All<IWindowAnalyticsTracker> _predefinedTrackers;
    // Handed on to the common trackers, which keep references too, so both services must outlive
    // them.
    ISendAnalyticsController& _sendAnalyticsController;
    BiIdProvider& _biIdProvider;
    // In the order of the presenters; empty until Initialize and again after Dispose.
    std::vector<std::shared_ptr<IWindowAnalyticsTracker>> _trackers;
};
}
