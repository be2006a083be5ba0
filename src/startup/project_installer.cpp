#include "startup/project_installer.h"

#include "analytics/scene_loader_analytics_reporter.h"
#include "analytics/send_analytics_controller.h"
#include "analytics/server_log_controller.h"
#include "config/environments/engine_cloud_build_info_config.h"
#include "config/remote/remote_configs_pre_downloader.h"
#include "engine/events/signal_bus.h"
#include "engine/scene/scene.h"
#include "foundation/loading/loading_controller.h"
#include "foundation/platform/app_store_page_redirector.h"
#include "foundation/platform/engine_services_initializer.h"
#include "foundation/platform/file_browser.h"
#include "foundation/platform/mail_sender.h"
#include "foundation/scenes/scene_loader_controller.h"
#include "foundation/signals/project_signals.h"
#include "foundation/sound/sound_signals.h"
#include "foundation/sound/sounds_manager.h"
#include "foundation/time/scheduler.h"
#include "foundation/time/time_ticker.h"
#include "level/difficulty/luckiness_model.h"
#include "level/features/config_initializers.h"
#include "level/records/failed_levels_model.h"
#include "level/records/levels_model.h"
#include "level/records/succeeded_levels_model.h"
#include "round/scene/level_scene_loader.h"
#include "round/scene/level_success_command.h"
#include "startup/app_version_model.h"
#include "ui/canvas/canvas_camera_assigner.h"
#include "ui/canvas/fade_effect.h"
#include "ui/frame/ui_frame_project_installer.h"

namespace velmora
{
namespace
{
const RegisterNamed<IInstaller, ProjectInstaller> ProjectInstallerRegistered;
}

void ProjectInstaller::InstallBindings(Container& container)
{
    container.Bind<PersistantPlayerPrefsRepository>().As<IPlayerPrefsRepository>().IfFree();
    auto buildInfo = EngineCloudBuildInfoConfig::Current();
    Env::SetBuildConfig(buildInfo);
    InstallConfigs(container);
    SignalBus::Install(container);
    container.Bind<FileBrowserModel>();
    container.Bind<FileBrowser>().As<IFileBrowser>().IfFree();
    InstallSignals(container);
    InstallScenes(container);
    InstallUser(container);
    container.Bind<LocalAnalyticsController>().As<ISendAnalyticsController>().AsSelf().IfFree();
    container.Bind<LocalServerLogController>().As<IServerLogController>().IfFree();
    InstallFeatures(container);
    container.Bind<LoadingController>();
    InstallInterface(container);

    container.Bind<ConfigAvailabilityValidator>();
    container.Bind<SessionAvailabilityRule>().As<IConfigAvailabilityRule>().AsSelf();
    container.Bind<SessionModel>().As<ISessionModel>().IfFree();
    container.Bind<AppVersionModel>().As<IAppVersionModel>().IfFree();
    container.Bind<Scheduler>().As<IScheduler>();
    container.Bind<MailSender>().As<IMailSender>().IfFree();
    container.Bind<EngineWebRequestHttpClient>().As<IHttpClient>().IfFree();
    container.Bind<ApplicationVersionAvailabilityRule>().As<IConfigAvailabilityRule>().AsSelf();
    container.Bind<TimeTicker>();
    container.Bind<PausableTimeTicker>();
    container.Bind<EngineServicesInitializer>();
    container.Bind<AppStorePageRedirector>().As<IAppStorePageRedirector>().IfFree();
    container.Bind<PlatformAvailabilityRule>().As<IConfigAvailabilityRule>().AsSelf();
    container.BindInstance(buildInfo).IfFree();
}

void ProjectInstaller::InstallConfigs(Container& container)
{
    container.Bind<UrlPaths>().IfFree();
    container.Bind<EnvironmentsConfig>().As<IEnvironmentsConfig>().IfFree();
    container.Bind<RemoteConfigProvider>().As<IRemoteConfigProvider>().IfFree();
    container.Bind<ConfigsCacheService>().As<IConfigsCacheService>().IfFree();
    container.Bind<RemoteConfigsDownloader>().As<IRemoteConfigsDownloader>().IfFree();
    container.Bind<RemoteConfigsPreDownloader>();
    container.Bind<FeaturesModel>()
        .As<IFeaturesModel>()
        .With(std::vector<FeatureType>{FeatureType::Tutorials, FeatureType::Notifications})
        .IfFree();
    container.Bind<FeaturesInitializer>();
    container.Bind<CommonRemoteConfig>().As<ICommonRemoteConfig>().IfFree();
    container.Bind<CommonRemoteConfigInitializer>();
    // Who brings a catalogue of their own fills it, too.
    container.Bind<LevelsConfigInitializer>().IfFree<ILevelsRepository>();
    container.Bind<LevelsRepository>().As<ILevelsRepository>().IfFree();
}

void ProjectInstaller::InstallSignals(Container& container)
{
    auto& signals = container.Resolve<SignalBus>();
    signals.Declare<LevelSuccessSignal>();
    signals.Declare<AppInactiveSignal>().MayBeUnheard();
    signals.Declare<IPlayNextLevelSignal>();
    signals.Declare<LobbyWindowLaunchLevelClickedSignal>().As<IPlayNextLevelSignal>().MayBeUnheard();
    signals.Declare<LobbyLantrelWindowLaunchLevelClickedSignal>().As<IPlayNextLevelSignal>().MayBeUnheard();
    signals.Declare<NotEnoughStarsWindowSignalToPlayButtonClickedSignal>().As<IPlayNextLevelSignal>().MayBeUnheard();
    signals.Declare<LobbyInitializedSignal>();
    signals.Declare<SoundTriggeredSignal>().MayBeUnheard();
    signals.Declare<SoundPlaylistTriggeredSignal>().MayBeUnheard();
}

void ProjectInstaller::InstallScenes(Container& container)
{
    container.Bind<SceneLoader>().As<ISceneLoader>().IfFree();
    container.Bind<SceneLoaderController>();
    container.Bind<SceneLoaderHistory>().As<ISceneLoaderHistory>().IfFree();
    container.Bind<PreviousSceneModel>();
    container.Bind<SavePreviousSceneController>();
    container.Bind<SceneLoaderAnalyticsReporter>();
    container.Bind<SceneReloader>();
    container.Bind<BubbleLevelVoFactory>();
    container.Bind<LevelSceneLoader>().As<ILevelSceneLoader>().IfFree();
}

void ProjectInstaller::InstallUser(Container& container)
{
    container.Bind<UserModel>().As<IUserModel>().IfFree();
    container.Bind<UserPropertiesConfigAvailabilityRule>().As<IConfigAvailabilityRule>().AsSelf();
    container.Bind<UserLevelAvailabilityRule>();
    container.Bind<UserGroupAvailabilityRule>();
    container.Bind<UserSegmentsAvailabilityRule>();
    container.Bind<UserCoinsBalanceAvailabilityRule>();
    container.Bind<UserInitialisationModel>();
}

void ProjectInstaller::InstallFeatures(Container& container)
{
    container.Bind<LevelsModel>().IfFree();
    container.Bind<FailedLevelsModel>();
    container.Bind<SucceededLevelsModel>();
    container.Bind<LuckinessModel>();
    container.Bind<SoundsManager>();
}

// The frame for windows and their camera stand in the project's scene. Services run without them, too.
void ProjectInstaller::InstallInterface(Container& container)
{
    auto* scene = container.TryResolve<Scene>();
    auto* frame = scene ? scene->FindFirst<UIFrame>(true) : nullptr;
    if (!frame)
        return;
    auto& background = *frame->Object().GetInChildren<UIFrameDarkenBackground>(true);
    UIFrameProjectInstaller(*frame, background, Template<Effect>("WindowInstantiateLoading"))
        .InstallBindings(container);
    container.Bind<FadeEffectView>().From([frame](Container&) -> FadeEffectView&
                                          { return Template<FadeEffectView>("FadeEffect").Create(&frame->Object()); });
    container.Bind<FadeEffectPresenter>();
    container.BindInstance(Ref(frame->MainCanvas().GetCamera())).Id(CameraConfig::UICameraId);
}
}
