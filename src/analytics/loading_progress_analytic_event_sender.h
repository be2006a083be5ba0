#pragma once

#include "analytics/send_analytics_controller.h"
#include "foundation/loading/loading_controller.h"

namespace velmora
{
// Reports how far a loading is that takes long, every few seconds: somebody is waiting in front of it.
class LoadingProgressAnalyticEventSender
{
public:
    static constexpr int SendIntervalSeconds = 5;

    LoadingProgressAnalyticEventSender(CancellationToken lifetimeToken, const LoadingController& loading,
                                       ISendAnalyticsController& analytics)
        : _lifetimeToken(std::move(lifetimeToken))
        , _loading(loading)
        , _analytics(analytics)
    {
    }

    // In place of what was watched before.
    void StartMonitorLoadingProgress(std::string triggeredBy);
    void StopMonitorLoadingProgress() { _monitoring.Cancel(); }

private:
    Task<> ReportAsync(std::string triggeredBy, CancellationToken token);

    CancellationToken _lifetimeToken;
    const LoadingController& _loading;
    ISendAnalyticsController& _analytics;
    CancellationSource _monitoring;
};
}
