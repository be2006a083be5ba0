#pragma once

#include "level/records/levels_model.h"
#include "round/analysis/level_result_grade_analyzer.h"
#include "round/fail_conditions/level_fail_condition_analyzer.h"
#include "round/goals/level_goal_analyzer.h"

namespace velmora
{
// Says after every shot whether the level is won, lost or still open.
class ILevelCompleteAnalyzer
{
public:
    using FailReasonList = LevelFailConditionAnalyzer::FailReasons;
    virtual ~ILevelCompleteAnalyzer() = default;
    // Of the last time that fail conditions were asked, in the order of their types.
    virtual const FailReasonList& FailReasons() const = 0;
    virtual Task<LevelResult> GetResultAsync() = 0;
};

class LevelCompleteAnalyzer : public ILevelCompleteAnalyzer
{
public:
    LevelCompleteAnalyzer(ILevelGoalsAnalyzer& goals, LevelFailConditionAnalyzer& failConditions, LevelsModel& record,
                          LevelResultGradeAnalyzer& grades)
        : _goals(goals)
        , _failConditions(failConditions)
        , _record(record)
        , _grades(grades)
    {
    }

    const FailReasonList& FailReasons() const override { return _failReasons; }
    Task<LevelResult> GetResultAsync() override;

private:
    ILevelGoalsAnalyzer& _goals;
    LevelFailConditionAnalyzer& _failConditions;
    LevelsModel& _record;
    LevelResultGradeAnalyzer& _grades;
    FailReasonList _failReasons;
};
}
