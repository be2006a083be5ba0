#include "analytics/scene_loader_analytics_reporter.h"
#include "analytics/send_analytics_controller.h"
#include "analytics/server_log_controller.h"
#include "analytics/windows/window_analytics_tracker_controller.h"
#include "engine/container/container.h"
#include "engine/scene/scene_manager.h"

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
        container.Bind<LocalAnalyticsController>().As<ISendAnalyticsController>().AsSelf().IfFree();
        container.Bind<LocalServerLogController>().As<IServerLogController>().IfFree();
        container.Bind<SceneLoaderAnalyticsReporter>();
        container.Bind<BiIdProvider>();
        container.Bind<SimpleBiIdProvider>();
        container.Bind<WindowAnalyticsTrackerController>().MoveIntoSubContainers();
    }
};
const RegisterNamed<IInstaller, AnalyticsInstaller> AnalyticsInstallerRegistered;
}
}
