#include "config/common/common_remote_config_initializer.h"
#include "config/common/segmentation_days_count_config.h"
#include "config/environments/app_version_model.h"
#include "config/remote/configs_cache_service.h"
#include "config/remote/remote_config_provider.h"
#include "config/remote/remote_configs_downloader.h"
#include "config/remote/remote_configs_pre_downloader.h"
#include "config/targeting/config_availability.h"
#include "engine/scene/scene_manager.h"
#include "foundation/environments/engine_cloud_build_info_config.h"
#include "foundation/environments/environments_config.h"

namespace velmora
{
namespace
{
// Brings into the project the tables that steer the game from outside, and the rules that say whom a row is for.
class ProjectConfigsInstaller : public IInstaller
{
public:
    void InstallBindings(Container& container) override
    {
        container.BindInstance(EngineCloudBuildInfoConfig::Current()).IfFree();
        Env::SetBuildConfig(container.Resolve<EngineCloudBuildInfoConfig>());
        container.Bind<AppVersionModel>().As<IAppVersionModel>().IfFree();
        container.Bind<EnvironmentsConfig>().As<IEnvironmentsConfig>().IfFree();
        container.Bind<RemoteConfigProvider>().As<IRemoteConfigProvider>().IfFree();
        container.Bind<ConfigsCacheService>().As<IConfigsCacheService>().IfFree();
        container.Bind<ConfigsCacheCleaner>();
        container.Bind<RemoteConfigsDownloader>().As<IRemoteConfigsDownloader>().IfFree();
        container.Bind<RemoteConfigsPreDownloader>();
        container.Bind<RemoteConfigFiles>();
        container.Bind<CommonRemoteConfig>().As<ICommonRemoteConfig>().IfFree();
        container.Bind<CommonRemoteConfigInitializer>();
        container.Bind<SegmentationDaysCountConfig>();
        container.Bind<MinimumSupportedAppVersionInitializer>();
        InstallRules(container);
    }

private:
    static void InstallRules(Container& container)
    {
        container.Bind<ConfigAvailabilityValidator>();
        container.Bind<UserPropertiesConfigAvailabilityRule>().As<IConfigAvailabilityRule>().AsSelf();
        container.Bind<SessionAvailabilityRule>().As<IConfigAvailabilityRule>().AsSelf();
        container.Bind<ApplicationVersionAvailabilityRule>().As<IConfigAvailabilityRule>().AsSelf();
        container.Bind<PlatformAvailabilityRule>().As<IConfigAvailabilityRule>().AsSelf();
        // Some tables look at single properties of the player.
        container.Bind<UserLevelAvailabilityRule>();
        container.Bind<UserGroupAvailabilityRule>();
        container.Bind<UserSegmentsAvailabilityRule>();
        container.Bind<UserCoinsBalanceAvailabilityRule>();
    }
};
const RegisterNamed<IInstaller, ProjectConfigsInstaller> ProjectConfigsInstallerRegistered;
}
}
