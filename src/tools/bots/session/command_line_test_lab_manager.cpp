/*
 * Holds the text of the scenario, writes the results and decides how the session ended. The
 * constructor replaces the name of a .bbtest file by its contents, opens the results and only then
 * listens for errors. Complete and failed are separate flags, and the exit code is 0 only for a
 * session that is complete and never failed. Without a path for the results, nothing is written.
 */
#include "tools/bots/session/command_line_test_lab_manager.h"

#include "engine/loop/application.h"
#include "engine/text/numbers.h"
#include "tools/bots/scenarios/automated_test_parser.h"

#include <stdexcept>

namespace velmora
{
namespace
{
// Its lines as one, whatever stands at their ends.
std::string ReadScenario(const std::filesystem::path& file)
{
    std::string scenario;
    // The lines "set level 24," and "play 24" become "set level 24, play 24"; a line of nothing
    // but separators is skipped.
    for (auto& line : ScenarioParser::ParseFile(file))
        if (auto end = line.find_last_not_of(", \t\r"); end != line.npos)
            scenario += (scenario.empty() ? "" : ", ") + line.substr(0, end + 1);
    return scenario;
}
}

CommandLineTestLabManager::CommandLineTestLabManager(std::string scenario, const std::filesystem::path& results)
    : _scenario(std::move(scenario))
{
    if (_scenario.ends_with(".bbtest"))
        _scenario = ReadScenario(_scenario);
    if (!results.empty())
    {
        _results.open(results);
        if (!_results)
            throw std::runtime_error(fmt::format("The results can't be written to {}", results.string()));
    }
    _listener.emplace(
        [this](const LogLine& line)
        {
            if (line.severity >= Severity::Error)
                LogToResults(fmt::format("{}\n {}", EnumName(line.severity), line.text));
        });
}

CommandLineTestLabManager::~CommandLineTestLabManager()
{
    // Either flag means that the end was already accounted for.
    if (!_isComplete && !_hasFailed)
        LogToResults("The game ended before the scenario did");
}

std::optional<int> CommandLineTestLabManager::ScenarioNumber() const
{
    return ParseNumber<int>(_scenario);
}

// At once: the game may be killed.
void CommandLineTestLabManager::LogToResults(std::string_view text)
{
    if (!_results.is_open() || _results << text << std::endl)
        return;
    // Closed before the error is logged: the listener may bring that error back here, where a
    // closed file ends it.
    _results.close();
    _hasFailed = true;
    LogError("The results can't be written any more");
}

void CommandLineTestLabManager::LeaveResults()
{
    // The listener goes first, so that no error is on its way to the file when it closes.
    _listener.reset();
    _results.close();
}

void CommandLineTestLabManager::NoteRun(const std::string& line, TestRunResult result)
{
    LogToResults(line);
    _hasFailed |= result == TestRunResult::Exception;
}

void CommandLineTestLabManager::NotifyHarnessTestIsComplete()
{
    _isComplete = true;
    Application::Quit();
}

void CommandLineTestLabManager::AbortTestRun(const std::string& reason)
{
    LogToResults(reason);
    _hasFailed = true;
    Application::Quit();
}
}
