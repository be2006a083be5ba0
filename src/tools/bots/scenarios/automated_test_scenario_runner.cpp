/*
 * Goes over the same scenarios twice: the first pass only looks up the commands and logs what is
 * wrong, the second executes them one by one, each awaited before the next.
 */
#include "tools/bots/scenarios/automated_test_scenario_runner.h"

#include "engine/text/text.h"
#include "tools/bots/scenarios/automated_test_parser.h"

namespace velmora
{
Task<> AutomatedTestScenarioRunner::RunAsync(std::vector<std::string> scenarios)
{
    Validate(scenarios);
    // This runs on every way out, an exception included. The mode is asked for only then: a test
    // that is on at that moment keeps its runs.
    Disposable ending(
        [this]
        {
            if (!_testMode.IsTestMode()) // which somebody else would have begun
                _testMode.StopAutomatedTestLevel();
        });
    co_await ExecuteAsync(std::move(scenarios));
}

ICommand::Action AutomatedTestScenarioRunner::Find(const ScenarioStatement& statement) const
{
    auto command = GetCommand(statement);
    if (!command)
        _logger.Error("Command not found, {}", statement.ToString());
    // It is empty for an unknown command, which ExecuteAsync then skips.
    return command;
}

void AutomatedTestScenarioRunner::Validate(const std::vector<std::string>& scenarios) const
{
    for (auto& scenario : scenarios)
        for (auto line : Split(scenario, '\n'))
            if (auto statements = AutomatedTestParser::TryParse(line))
                for (auto& statement : *statements)
                    Find(statement);
            else
                _logger.Error("Could not parse line, line=\"{}\"", line);
}

// The scenarios are taken by value, because the coroutine still reads them after its waits.
Task<> AutomatedTestScenarioRunner::ExecuteAsync(std::vector<std::string> scenarios)
{
    for (auto& scenario : scenarios)
        for (auto line : Split(scenario, '\n'))
        {
            auto statements = AutomatedTestParser::TryParse(line);
            // A line that can't be parsed ends everything, later scenarios included, while an
            // unknown command costs only its own statement.
            if (!statements)
                co_return _logger.Error("Scenario parsing failed. Failed occured at line=\"{}\"", line);
            _logger.Info("Executing \"{}\"", line);
            for (auto& statement : *statements)
                if (auto command = Find(statement)) // another scene may run by now
                    co_await command();
        }
}
}
