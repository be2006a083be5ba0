/*
 * Adds the simulator to the game's container and puts a loader around the scene loader. While a
 * simulation is on, that loader sends a request for the level scene to the simulator's scene
 * instead. The installer binds one Simulation for the command and the loader to share, so
 * switching it on takes effect at the next load.
 */
#include "foundation/scenes/scene_loader.h"
#include "tools/simulator/simulate_command.h"

namespace velmora
{
namespace
{
// While a simulation is on, the way into a level leads into its scene.
class SimulatorSceneLoader : public ISceneLoader
{
public:
    SimulatorSceneLoader(ISceneLoader& inner, const Simulation& simulation)
        : _inner(inner)
        , _simulation(simulation)
    {
        // The inner loader does the loading, so its events are passed on to those who listen here.
        _inner.Executing.Add(this, [this] { Executing(); });
        _inner.Executed.Add(this, [this] { Executed(); });
    }
    const std::string& SceneName() const override { return _inner.SceneName(); }
    bool IsLoading() const override { return _inner.IsLoading(); }
    std::optional<float> LoadingProgress01() const override { return _inner.LoadingProgress01(); }
    Task<> ExecuteAsync(std::string sceneName) override
    {
        // Asked anew at each load; other scenes keep their names even during a simulation.
        bool isSimulated = _simulation.IsOn && sceneName == SceneNames::Level;
        return _inner.ExecuteAsync(isSimulated ? Simulation::SceneName : std::move(sceneName));
    }

private:
    ISceneLoader& _inner;
    const Simulation& _simulation;
};

class SimulatorProjectInstaller : public IInstaller
{
public:
    void InstallBindings(Container& container) override
    {
        // Without a level test nothing is bound, and the scene loader stays undecorated.
        if (!container.Has<LevelTest>())
            return;
        container.Bind<Simulation>();
        container.Bind<SimulationSettings>();
        container.Bind<SimulatorScenarioProperties>().As<IScenarioProperties>();
        container.Bind<FirstTry>();
        container.Bind<SimulatedTest>();
        container.Bind<SimulateCommand>().As<ICommand>();
        container.Decorate<ISceneLoader, SimulatorSceneLoader>();
    }
};
const RegisterNamed<IInstaller, SimulatorProjectInstaller> SimulatorProjectInstallerRegistered;
}
}
