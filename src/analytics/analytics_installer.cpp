#include "analytics/scene_loader_analytics_reporter.h"
#include "analytics/send_analytics_controller.h"
#include "analytics/server_log_controller.h"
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
    }
};
const RegisterNamed<IInstaller, AnalyticsInstaller> AnalyticsInstallerRegistered;
}
}
