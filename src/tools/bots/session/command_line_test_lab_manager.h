#pragma once

#include "engine/base/log.h"
#include "foundation/platform/test_lab_manager.h"
#include "tools/bots/automated_test_model.h"

#include <filesystem>
#include <fstream>
#include <optional>
#include <string>

namespace velmora
{
// The game was started to let a bot play a scenario. Whoever started it reads the results in a file, and from the exit
// code whether all went well.
class CommandLineTestLabManager : public TestLabManager
{
public:
    // A text, a file of the kind .bbtest, or the number of one of the game's own.
    CommandLineTestLabManager(std::string scenario, const std::filesystem::path& results);
    ~CommandLineTestLabManager() override;

    bool IsTestLabSession() const override { return true; }
    bool IsScenarioStarted = false;

    // Nothing when it isn't one of the game's own. They are counted from 1.
    std::optional<int> ScenarioNumber() const;
    const std::string& Scenario() const { return _scenario; }

    void LogToResults(std::string_view text);
    // For a copy of the game, which tells its results to the other one.
    void LeaveResults();
    void NoteRun(const std::string& line, TestRunResult result);
    // Both end the game.
    void NotifyHarnessTestIsComplete();
    void AbortTestRun(const std::string& reason);

    int ExitCode() const { return _isComplete && !_hasFailed ? 0 : 1; }

private:
    std::string _scenario;
    std::ofstream _results;
    std::optional<LogListener> _listener; // errors are among the results
    bool _isComplete = false;
    bool _hasFailed = false;
};
}
