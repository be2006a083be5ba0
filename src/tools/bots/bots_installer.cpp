#include "engine/container/container.h"
#include "foundation/environments/engine_cloud_build_info_config.h"
#include "tools/bots/automated_test_debug_options_model.h"
#include "tools/bots/session/automated_test_lobby_controller.h"

namespace velmora
{
namespace
{
// Brings into the project what a test needs from its first run to its last. Players' builds know none of it.
class BotsProjectInstaller : public IInstaller
{
public:
    void InstallBindings(Container& container) override
    {
        if (!Env::IsDevBuild())
            return;
        container.Bind<AutomatedTestModel>();
        container.Bind<AutomatedTestModelController>();
        container.Bind<TestedLevelLoader>();
        container.Bind<WayHomeFromLevel>();
        container.Bind<LevelTest>();
        container.Bind<AutomatedTestHardcodeScenarioProvider>().As<IAutomatedTestScenarioProvider>();
        container.Bind<PlayerScenarioProperties>().As<IScenarioProperties>();
        container.Bind<TestScenarioProperties>().As<IScenarioProperties>();
        container.Bind<PlayCommand>().As<ICommand>();
        container.Bind<SetCommand>().As<ICommand>();
        container.Bind<AddCommand>().As<ICommand>();
        container.Bind<IntroCommand>().As<ICommand>();
        container.Bind<AutomatedTestScenarioRunner>();
        container.Bind<AutomatedTestDebugOptionsModel>();
        if (container.Has<CommandLineTestLabManager>())
            container.Bind<TestLabScenario>();
    }
};
const RegisterNamed<IInstaller, BotsProjectInstaller> BotsProjectInstallerRegistered;

// Brings into the lobby who begins the scenario that the game was started with.
class AutomatedTestLobbyInstaller : public IInstaller
{
public:
    void InstallBindings(Container& container) override
    {
        if (container.Has<TestLabScenario>())
            container.Bind<AutomatedTestLobbyController>().Order(4);
    }
};
const RegisterNamed<IInstaller, AutomatedTestLobbyInstaller> AutomatedTestLobbyInstallerRegistered;
}
}
