#include "analytics/activity/input_tracker.h"
#include "analytics/activity/user_activity_tracker.h"
#include "analytics/application_errors_tracker.h"
#include "analytics/loading_progress_analytic_event_sender.h"
#include "analytics/lobby_first_shown.h"
#include "analytics/push_notification_analytics_tracker.h"
#include "analytics/scene_loader_analytics_reporter.h"
#include "analytics/sessions/session_service.h"
#include "analytics/sessions/sessions_analytics_service.h"
#include "analytics/trackers/logs_server_client.h"
#include "analytics/trackers/singular_service.h"
#include "analytics/user_levels_analytics_listener.h"
#include "analytics/windows/save_progress_popup_window_analytics_tracker.h"
#include "analytics/windows/window_analytics_tracker_controller.h"
#include "engine/outside/files.h"
#include "engine/scene/scene_manager.h"
#include "services/analytics_sdk.h"
#include "services/attribution_sdk.h"
#include "services/push_messages.h"

namespace velmora
{
namespace
{
// Brings into the project the ways to report what happens in the game.
class AnalyticsInstaller : public IInstaller
{
public:
    void InstallBindings(Container& container) override
    {
        InstallServices(container);
        InstallPipeline(container);
        container.Bind<BiIdProvider>();
        container.Bind<SimpleBiIdProvider>();
        container.Bind<SaveProgressPopupWindowAnalyticsTracker>().As<IWindowAnalyticsTracker>();
        container.Bind<WindowAnalyticsTrackerController>().MoveIntoSubContainers();
        container.Bind<SceneLoaderAnalyticsReporter>();
        container.Bind<ApplicationErrorsTracker>();
        container.Bind<LoadingProgressAnalyticEventSender>();
        container.Bind<LobbyFirstShown>().Order(-1);
        container.Bind<UserLevelsAnalyticsListener>();
        container.Bind<SessionsAnalyticsModel>().As<ISessionsAnalyticsModel>();
        container.Bind<SessionsAnalyticsService>();
        container.Bind<SessionService>();
        container.Bind<PushNotificationAnalyticsTracker>();
        container.Bind<InputTracker>();
        container.Bind<UserActivityTracker>();
        container.Bind<UserActivityTrackProjectResetter>();
    }

private:
    static void InstallServices(Container& container)
    {
        container.BindInstance(std::make_shared<services::ReportLog>(DataFolder() / "reports.jsonl"));
        container.Bind<services::LogsServer>();
        container.Bind<services::AnalyticsSdk>();
        container.Bind<services::AttributionSdk>();
        container.Bind<services::PushMessages>().With(DataFolder() / "push");
    }

    // The trackers hear of events in this order.
    static void InstallPipeline(Container& container)
    {
        container.Bind<DebugAnalyticsLoggingConfiguration>();
        container.Bind<SendAnalyticsController>().As<ISendAnalyticsController>().IfFree();
        container.Bind<ServerLogController>().As<IServerLogController>().IfFree();
        container.Bind<AllowAllAnalyticsEventsFilter>().As<IAnalyticsEventFilter>();
        container.Bind<FirebaseAnalyticsEventTracker>()
            .As<IFirebaseAnalyticsEventTracker, IAnalyticsEventTracker>()
            .IfFree();
        container.Bind<LogsServerClient>().As<IHttpClient>().OnlyFor<RestApiAnalyticsEventTracker>();
        container.Bind<RestApiAnalyticsEventTracker>()
            .As<IRestApiAnalyticsEventTracker, IAnalyticsEventTracker>()
            .IfFree();
        container.Bind<SingularService>().As<IAnalyticsEventTracker>();
    }
};
const RegisterNamed<IInstaller, AnalyticsInstaller> AnalyticsInstallerRegistered;
}
}
