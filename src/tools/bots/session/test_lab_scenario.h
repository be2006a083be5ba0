#pragma once

#include "analytics/server_log_controller.h"
#include "tools/bots/automated_test_model.h"
#include "tools/bots/scenarios/scenario_provider.h"
#include "tools/bots/session/command_line_test_lab_manager.h"

#include <exception>

namespace velmora
{
// Plays the scenario that the game was started with, through all the scenes that it takes, and ends the game.
class TestLabScenario
{
public:
    TestLabScenario(CommandLineTestLabManager& lab, const IAutomatedTestScenarioProvider& scenarios,
                    IServerLogController& server, AutomatedTestModel& test)
        : _lab(lab)
        , _scenarios(scenarios)
        , _server(server)
    {
        test.RunFinished.Add(&_lab, &CommandLineTestLabManager::NoteRun);
    }

    Task<> RunAsync();
    void SendLogs(const std::string& text);
    void Fail(std::exception_ptr error);

private:
    std::string FindScenario() const;
    Task<> RunTestScenarioAsync();

    CommandLineTestLabManager& _lab;
    const IAutomatedTestScenarioProvider& _scenarios;
    IServerLogController& _server;
};
}
