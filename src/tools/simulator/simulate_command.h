#pragma once

#include "analytics/send_analytics_controller.h"
#include "engine/outside/saved_values.h"
#include "tools/bots/scenarios/commands.h"
#include "tools/bots/session/command_line_test_lab_manager.h"
#include "tools/simulator/first_try.h"
#include "tools/simulator/simulation.h"

#include <algorithm>
#include <thread>

namespace velmora
{
struct SimulationSettings
{
    int Processes = static_cast<int>(std::max(std::thread::hardware_concurrency(), 1u));
};

// "processes 2" leaves the other cores to others. "retries 1": who loses plays on, and has it easier.
class SimulatorScenarioProperties : public IScenarioProperties
{
public:
    SimulatorScenarioProperties(SimulationSettings& settings, Simulation& simulation)
        : _settings(settings)
        , _simulation(simulation)
    {
    }
    std::vector<ScenarioProperty> Properties() override;

private:
    SimulationSettings& _settings;
    Simulation& _simulation;
};

// Some plays of a level, one after another.
struct SimulatedPart
{
    int Level = 0;
    std::optional<int> Plays;
    std::optional<int> Wins;
    unsigned Seed = 0;
};

// Lets the bot play a part, in a copy of the game made for it: nothing of it reaches the player's own record.
class SimulatedTest
{
public:
    SimulatedTest(Simulation& simulation, AutomatedTestModel& test, AutomatedTestModelController& testMode,
                  TestedLevelLoader& loader, IUserModel& user, FirstTry& firstTry, ISendAnalyticsController& reports,
                  SavedValues& saved, CommandLineTestLabManager* lab)
        : _simulation(simulation)
        , _test(test)
        , _testMode(testMode)
        , _loader(loader)
        , _user(user)
        , _firstTry(firstTry)
        , _reports(reports)
        , _saved(saved)
        , _lab(lab)
    {
    }
    Task<> PlayAsync(SimulatedPart part);

private:
    void LeaveTheGame();

    Simulation& _simulation;
    AutomatedTestModel& _test;
    AutomatedTestModelController& _testMode;
    TestedLevelLoader& _loader;
    IUserModel& _user;
    FirstTry& _firstTry;
    ISendAnalyticsController& _reports;
    SavedValues& _saved;
    CommandLineTestLabManager* _lab; // only when the game was started to play a scenario
};

// "simulate 24", or "simulate all": lets the bot play as "play" does, without waiting for what is only to be seen, on
// all cores, and writes a table of how it went.
class SimulateCommand : public ICommand
{
public:
    SimulateCommand(const SimulationSettings& settings, SimulatedTest& simulated, AutomatedTestModel& test,
                    const ILevelsRepository& levels, const BubbleLevelVoFactory& factory,
                    const TestedLevelLoader& loader, LoadingController& loading, CommandLineTestLabManager* lab)
        : _settings(settings)
        , _simulated(simulated)
        , _test(test)
        , _levels(levels)
        , _factory(factory)
        , _loader(loader)
        , _loading(loading)
        , _lab(lab)
    {
    }
    std::string_view Name() const override { return "simulate"; }
    Action Validate(const Arguments& arguments) override;

    struct Level;

private:
    Task<> SimulateAsync(std::vector<int> levels);
    std::vector<Level> Plan(const std::vector<int>& levels) const;
    void Write(const std::string& line);

    const SimulationSettings& _settings;
    SimulatedTest& _simulated;
    AutomatedTestModel& _test;
    const ILevelsRepository& _levels;
    const BubbleLevelVoFactory& _factory;
    const TestedLevelLoader& _loader;
    LoadingController& _loading;
    CommandLineTestLabManager* _lab; // only when the game was started to play a scenario
};
}
