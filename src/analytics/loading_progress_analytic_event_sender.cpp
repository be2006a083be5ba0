#include "analytics/loading_progress_analytic_event_sender.h"

#include "engine/tasks/waits.h"

#include <cmath>

namespace velmora
{
void LoadingProgressAnalyticEventSender::StartMonitorLoadingProgress(std::string triggeredBy)
{
    StopMonitorLoadingProgress();
    _monitoring = CancellationSource{_lifetimeToken};
    Forget(ReportAsync(std::move(triggeredBy), _monitoring.Token()));
}

Task<> LoadingProgressAnalyticEventSender::ReportAsync(std::string triggeredBy, CancellationToken token)
{
    for (int elapsed = SendIntervalSeconds;; elapsed += SendIntervalSeconds)
    {
        co_await Delay(SendIntervalSeconds, token);
        _analytics.TrackEvent(AnalyticsEvent::LoadingProgressChanged,
                              AnalyticsEventParametersBuilder()
                                  .SetTriggeredBy(triggeredBy)
                                  .SetDuration(elapsed)
                                  .SetProgress(static_cast<int>(std::lrint(_loading.Progress01() * 100))));
    }
}
}
