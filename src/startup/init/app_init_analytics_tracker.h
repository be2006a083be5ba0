#pragma once

#include "analytics/server_log_controller.h"
#include "foundation/environments/environments_config.h"
#include "startup/init/app_init_command.h"

namespace velmora
{
// Reports that the game starts and has started, and what it runs on.
class AppInitAnalyticsTracker : public IInitializable
{
public:
    AppInitAnalyticsTracker(IServerLogController& serverLog, ISendAnalyticsController& analytics,
                            AppInitCommand& appInitCommand, const IEnvironmentsConfig& environments,
                            const IAppVersionModel& appVersion)
        : _serverLog(serverLog)
        , _analytics(analytics)
        , _appInitCommand(appInitCommand)
        , _environments(environments)
        , _appVersion(appVersion)
    {
    }
    void Initialize() override;

private:
    void OnAppInitStarted();
    void OnAppInitFinished();

    IServerLogController& _serverLog;
    ISendAnalyticsController& _analytics;
    AppInitCommand& _appInitCommand;
    const IEnvironmentsConfig& _environments;
    const IAppVersionModel& _appVersion;
    DravoLoggerOf<AppInitAnalyticsTracker> _logger;
};
}
