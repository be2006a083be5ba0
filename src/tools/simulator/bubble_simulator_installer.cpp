/*
 * Sets up simulated play in two steps. The project's installer binds Simulation and its command
 * where a LevelTest is bound; the level's installer looks for that Simulation and, if it is on,
 * replaces the executor and the shooting. SimulatedPlays then adds finished runs to the same
 * Simulation, which gathers them across levels.
 */
#include "tools/bots/runs/automated_test_level_logger.h"
#include "tools/simulator/instant_actions_executor.h"
#include "tools/simulator/instant_shoot_behaviour.h"
#include "tools/simulator/simulate_command.h"

namespace velmora
{
namespace
{
// Keeps how each simulated play ended.
class SimulatedPlays : public IInitializable, public IDisposable
{
public:
    SimulatedPlays(Simulation& simulation, AutomatedTestModel& test, const LevelsModel& record,
                   const AutomatedTestLevelLogger& log)
        : _simulation(simulation)
        , _test(test)
        , _record(record)
        , _log(log)
    {
    }
    void Initialize() override { _test.RunFinished.Add(this, &SimulatedPlays::OnRunFinished); }
    void Dispose() override { _test.RunFinished.Remove(this); }

private:
    void OnRunFinished(const std::string&, TestRunResult result)
    {
        // Runs with another result leave no play behind.
        if (result == TestRunResult::Complete || result == TestRunResult::Failed)
            _simulation.Plays.push_back({result == TestRunResult::Complete, _log.Grade(result), _record.ShotsLeft});
    }

    Simulation& _simulation;
    AutomatedTestModel& _test;
    const LevelsModel& _record;
    const AutomatedTestLevelLogger& _log;
};

class SimulatorProjectInstaller : public IInstaller
{
public:
    void InstallBindings(Container& container) override
    {
        if (!container.Has<LevelTest>())
            return;
        container.Bind<Simulation>();
        container.Bind<SimulateCommand>().As<ICommand>();
    }
};
const RegisterNamed<IInstaller, SimulatorProjectInstaller> SimulatorProjectInstallerRegistered;

// Makes a simulation out of a level. It comes last, since it takes the place of what only shows the play; all that
// decides how a level goes on is the game's own.
class BubbleSimulatorInstaller : public IInstaller
{
public:
    void InstallBindings(Container& container) override
    {
        // Null where the project's installer has bound none; the level then stays as the game made
        // it.
        auto* simulation = container.TryResolve<Simulation>();
        if (!simulation || !simulation->IsOn)
            return;
        // The game's binding goes first, so that the simulated one is the only one left.
        container.Unbind<IBubbleActionsExecutor>();
        container.Bind<BubbleSimulator::BubbleActionsExecutor>().As<IBubbleActionsExecutor>();
        container.Unbind<IShootBehaviour>();
        container.Unbind<IDefaultShootBehaviour>();
        // One class answers for both interfaces, which is why both were unbound.
        container.Bind<BubbleSimulator::ShootBehaviour>().As<IShootBehaviour, IDefaultShootBehaviour>();
        // SimulatedPlays takes the logger in its constructor, so it is bound only where there is
        // one.
        if (container.Has<AutomatedTestLevelLogger>())
            container.Bind<SimulatedPlays>();
    }
};
const RegisterNamed<IInstaller, BubbleSimulatorInstaller> BubbleSimulatorInstallerRegistered;
}
}
