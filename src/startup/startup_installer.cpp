/*
 * Binds what the start of the game needs: the model of what the player has agreed to, the windows
 * shown on the way, the loading steps and what listens to them. Nobody calls the installer by
 * name: a constant at the end of the code registers it under IInstaller, and the bindings are made
 * once InstallBindings gets a container.
 */
#include "engine/container/container.h"
#include "engine/scene/scene_manager.h"
#include "startup/init/app_init_analytics_tracker.h"
#include "startup/init/firebase_user_property_app_init_listener.h"
#include "startup/init/on_app_launch_reliable_actions_invoker.h"
#include "startup/terms/test_lab_runner.h"

namespace velmora
{
namespace
{
// Brings into the project the start of the game. It is no part of the first scene, which is gone before the start has
// ended.
class StartupInstaller : public IInstaller
{
public:
    void InstallBindings(Container& container) override
    {
        container.Bind<InitModel>().As<IInitModel>().IfFree();
        container.Bind<DefaultAppTrackingTransparencyPermissionRequester>()
            .As<IAppTrackingTransparencyPermissionRequester>();
        // AsSelf too, since TestLabRunner asks for this presenter by its own type.
        container.Bind<TermsAndConditionsPopupPresenter>().As<IUIFrameWindowPresenter>().AsSelf();
        container.Bind<AppForceUpdateWindowController>().As<IUIFrameWindowPresenter>().AsSelf();
        container.Bind<CoinsProvider>().OnlyFor<UserAuthentificationTask>();
        container.Bind<InitialSceneLoader>();
        container.Bind<RemoteConfigsStep>();
        container.Bind<AppInitLoading>();
        container.Bind<AppInitCommand>();
        container.Bind<AppInitAnalyticsTracker>();
        container.Bind<FirebaseUserPropertyAppInitListener>();
        container.Bind<OnAppLaunchReliableActionsInvoker>();
        // The runner's constructor needs the manager, so this must run after the manager is bound,
        // or the scenario is left out.
        if (container.Has<CommandLineTestLabManager>())
            container.Bind<TestLabRunner>();
    }
};
const RegisterNamed<IInstaller, StartupInstaller> StartupInstallerRegistered;
}
}
