/*
 * Turns the level's models into reports and grades through references, and keeps no state of its
 * own. LogStart belongs to the end of the intro, SendLogs to the end of the run. RecordLoss
 * follows SendLogs, and only when another run comes, so the fail count that was sent is taken
 * before this loss is booked.
 */
#pragma once

#include "analytics/server_log_controller.h"
#include "level/difficulty/challenge_model.h"
#include "round/analysis/level_result_grade_analyzer.h"
#include "round/scene/level_envelope_parameters_builder.h"
#include "tools/bots/automated_test_model.h"

namespace velmora
{
// Writes down how each run went: for who watches, and for the statistics.
class AutomatedTestLevelLogger
{
public:
    static constexpr const char* Message = "Automated level test run finished";

    AutomatedTestLevelLogger(const LevelsModel& record, IServerLogController& server, const AutomatedTestModel& test,
                             FailedLevelsModel& failed, const ChallengeModel& challenge,
                             const LevelResultGradeAnalyzer& grades, const LevelEnvelopeParametersBuilder& envelope)
        : _record(record)
        , _server(server)
        , _test(test)
        , _failed(failed)
        , _challenge(challenge)
        , _grades(grades)
        , _envelope(envelope)
    {
    }

    void LogStart() const;
    // The index goes to the server, but the text takes its run number from the test model, so both
    // must still mean the same run.
    void SendLogs(int testIterationIndex, TestRunResult result) const;
    // The next try gets easier by it, as a player's does.
    void RecordLoss() const { _failed.AddLevelGrade(Grade(TestRunResult::Failed)); }

    CompletionGrade Grade(TestRunResult result) const;

private:
    const LevelsModel& _record;
    IServerLogController& _server;
    const AutomatedTestModel& _test;
    // Not const, since RecordLoss adds a grade to it.
    FailedLevelsModel& _failed;
    const ChallengeModel& _challenge;
    const LevelResultGradeAnalyzer& _grades;
    const LevelEnvelopeParametersBuilder& _envelope;
};
}
