#include "engine/container/container.h"
#include "engine/scene/component_type.h"
#include "engine/scene/scene_manager.h"
#include "engine/screens/ui_frame.h"
#include "startup/init/app_init_command.h"
#include "startup/init/on_app_launch_reliable_actions_invoker.h"

namespace velmora
{
namespace
{
// Brings into the first scene what starts the game. Then shows the title, and starts it.
class InitInstaller : public Component, public IInstaller
{
public:
    void Construct(UIFrame& frame, Lazy<AppInitCommand> command)
    {
        _frame = frame;
        _command = std::move(command);
    }

    void InstallBindings(Container& container) override
    {
        container.Bind<InitModel>().As<IInitModel>().IfFree();
        container.Bind<InitialSceneLoader>();
        container.Bind<RemoteConfigsStep>();
        container.Bind<AppInitLoading>();
        // The scene ends before the start does.
        container.Bind<AppInitCommand>().With(container.Parent()->Token());
        container.Bind<OnAppLaunchReliableActionsInvoker>();
        container.Bind<AppForceUpdateWindowController>().As<IUIFrameWindowPresenter>().AsSelf();
        container.Bind<TermsAndConditionsPopupPresenter>().As<IUIFrameWindowPresenter>().AsSelf();
        container.Bind<DefaultAppTrackingTransparencyPermissionRequester>()
            .As<IAppTrackingTransparencyPermissionRequester>();
    }

protected:
    void Start() override
    {
        _frame->OpenWindow("InitWindow");
        Forget(StartGameAsync());
    }

private:
    Task<> StartGameAsync()
    {
        co_await NextFrame(Token());
        Forget(_command->ExecuteAsync());
    }

    Ref<UIFrame> _frame;
    Lazy<AppInitCommand> _command;
};
const RegisterComponent<InitInstaller> InitInstallerRegistered;
}
}
