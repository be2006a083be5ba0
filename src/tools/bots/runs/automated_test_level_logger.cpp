/*
 * Reports a finished run twice over: as a line of text for the log and for RunFinished, and as a
 * message with fields for the server. The figures are read from the level's record at the moment
 * of the call, so SendLogs has to come before TestRunIndex moves on and before the level is loaded
 * anew.
 */
#include "tools/bots/runs/automated_test_level_logger.h"

#include "analytics/server_log_fields.h"
#include "engine/base/log.h"

namespace velmora
{
void AutomatedTestLevelLogger::LogStart() const
{
    LogInfo("Level started:   run={} level={} shots={}", _test.RunsText(_test.TestRunIndex + 1), _record.LevelId,
            _record.ShotsLeft);
}

CompletionGrade AutomatedTestLevelLogger::Grade(TestRunResult result) const
{
    // A run that ended with an exception is graded as a fail, by what was left of the goal.
    return result == TestRunResult::Complete
               ? _grades.AnalyzeWin(_record.ShotsLeft)
               : _grades.AnalyzeFail(_record.LevelGoalType, _record.GoalItemsLeft, _record.BubblesToClearLeft);
}

void AutomatedTestLevelLogger::SendLogs(int testIterationIndex, TestRunResult result) const
{
    auto detail = result == TestRunResult::Complete ? fmt::format("shotsLeft={}", _record.ShotsLeft)
                                                    : fmt::format("goalLeft={}", _record.GoalItemsLeft);
    // This run is counted on top of the recorded fails, whatever its result: after two fails it
    // says 3.
    int fails = _failed.FailsCount() + 1;
    auto line = fmt::format("Level finished: run={} level={} result={} {} failCount={}",
                            _test.RunsText(_test.TestRunIndex + 1), _record.LevelId, EnumName(result), detail, fails);
    LogInfo("{}", line);
    Tell("A run is over", _test.RunFinished, line, result);
    // The server gets the index as it was passed in, while the text gets one more: index 0 goes
    // with run 1.
    _server.SendClientLog(Message,
                          _envelope.BuildLevelComplete()
                              .SetLevelFailedCount(fails)
                              .AddOrSetParameter(ServerLogFields::Result, std::string(EnumName(result)))
                              .AddOrSetParameter("target_ratio", _challenge.TargetRatio())
                              .AddOrSetParameter("current_ratio", _challenge.CurrentRatio())
                              .AddOrSetParameter("level_completion_grade", std::string(EnumName(Grade(result))))
                              .AddOrSetParameter(ServerLogFields::TestIteration, testIterationIndex));
}
}
