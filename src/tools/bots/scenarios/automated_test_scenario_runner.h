#pragma once

#include "foundation/logging/dravo_logger.h"
#include "tools/bots/scenarios/commands.h"

namespace velmora
{
// Plays the scenarios that somebody has written into the console, line by line.
class AutomatedTestScenarioRunner
{
public:
    explicit AutomatedTestScenarioRunner(AutomatedTestModelController& testMode)
        : _testMode(testMode)
    {
    }
    // Tells of all mistakes first, and plays nevertheless. No runs are left when it ends.
    Task<> RunAsync(std::vector<std::string> scenarios);

private:
    void Validate(const std::vector<std::string>& scenarios) const;
    Task<> ExecuteAsync(std::vector<std::string> scenarios);
    ICommand::Action Find(const ScenarioStatement& statement) const;

    AutomatedTestModelController& _testMode;
    DravoLoggerOf<AutomatedTestScenarioRunner> _logger;
};
}
