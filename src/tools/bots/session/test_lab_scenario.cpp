/*
 * Finds the scenario of the session, parses it and runs its statements one after another. RunAsync
 * is the way in: after the last command it waits two seconds and reports completion, and an
 * exception on the way ends in Fail, which aborts the session. Progress goes both to the results
 * and to the server.
 */
#include "tools/bots/session/test_lab_scenario.h"

#include "tools/bots/scenarios/commands.h"

#include <fmt/ranges.h>

namespace velmora
{
namespace
{
constexpr double SecondsAfterScenario = 2;
}

void TestLabScenario::SendLogs(const std::string& text)
{
    _lab.LogToResults(text);
    _server.SendClientLog(text);
}

void TestLabScenario::Fail(std::exception_ptr error)
{
    _lab.AbortTestRun("The scenario failed: " + Describe(error));
}

Task<> TestLabScenario::RunAsync()
{
    try
    {
        co_await RunTestScenarioAsync();
        co_await Delay(SecondsAfterScenario);
        _lab.NotifyHarnessTestIsComplete();
    }
    catch (...)
    {
        Fail(std::current_exception());
    }
}

std::string TestLabScenario::FindScenario() const
{
    auto number = _lab.ScenarioNumber();
    if (!number)
        return _lab.Scenario();
    auto scenarios = _scenarios.GetScenarios();
    // Numbers start at 1, so 1 picks the element at 0, and 0 is refused like a number past the
    // end.
    if (*number < 1 || *number > std::ssize(scenarios))
        throw std::out_of_range(fmt::format("There is no scenario {}, but {}", *number, scenarios.size()));
    return scenarios[*number - 1];
}

Task<> TestLabScenario::RunTestScenarioAsync()
{
    auto scenario = FindScenario();
    SendLogs(fmt::format("Start scenario number={}", _lab.ScenarioNumber().value_or(0)));
    SendLogs(scenario);
    // The text is parsed as a whole before the first command runs, but arguments are checked only
    // at their statement's turn, when earlier commands have already taken effect.
    auto statements = AutomatedTestParser::TryParse(scenario);
    if (!statements)
        throw std::invalid_argument("Failed parsing scenarios");
    for (auto& statement : *statements)
    {
        auto command = GetCommand(statement); // another scene may run by now
        if (!command)
            throw std::invalid_argument(fmt::format("No command with name=\"{}\"", statement.Command));
        SendLogs(fmt::format("Running command {} {}", statement.Command, fmt::join(statement.Arguments, " ")));
        co_await command();
    }
    SendLogs("Finished running commands");
}
}
