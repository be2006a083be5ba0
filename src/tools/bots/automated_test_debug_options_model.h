/*
 * Declares the console's side of the automated test. It shares the test model with the controller
 * and leaves the playing to the level test and the scenario runner.
 */
#pragma once

#include "foundation/debug/base_debug_options_model.h"
#include "tools/bots/runs/level_test.h"
#include "tools/bots/scenarios/automated_test_scenario_runner.h"
#include "tools/bots/scenarios/scenario_provider.h"

namespace velmora
{
// Lets a tester send the bot into a level, or through a scenario.
class AutomatedTestDebugOptionsModel : public BaseDebugOptionsModel
{
public:
    AutomatedTestDebugOptionsModel(AutomatedTestModel& test, AutomatedTestModelController& testMode,
                                   LevelTest& levelTest, const IUserModel& user, AutomatedTestScenarioRunner& runner,
                                   const IAutomatedTestScenarioProvider& scenarios)
        : _test(test)
        , _testMode(testMode)
        , _levelTest(levelTest)
        , _user(user)
        , _runner(runner)
        , _scenarios(scenarios)
    {
    }
    std::vector<ConsoleOption> ConsoleOptions() override;

private:
    // Takes a list even for a single scenario, so both buttons go one way.
    void Run(std::vector<std::string> scenarios);
    void Stop();

    // Not a copy: what is entered here is what the controller reads at the next start.
    AutomatedTestModel& _test;
    AutomatedTestModelController& _testMode;
    LevelTest& _levelTest;
    const IUserModel& _user;
    AutomatedTestScenarioRunner& _runner;
    const IAutomatedTestScenarioProvider& _scenarios;
    // The name that was last entered, read when RunScenario is pressed.
    std::string _scenario;
};
}
