#pragma once

#include "config/common/common_remote_config.h"
#include "level/file/level_goal_type.h"
#include "level/results/level_result.h"

namespace velmora
{
// Tells how close a win or a failure was. Later levels are made easier or harder by it.
class LevelResultGradeAnalyzer
{
public:
    explicit LevelResultGradeAnalyzer(ICommonRemoteConfig& settings)
        : _settings(settings)
    {
    }

    CompletionGrade AnalyzeWin(int shotsLeft) const;
    CompletionGrade AnalyzeFail(LevelGoalType goal, int goalLeft, int bubblesLeft) const;

private:
    int Setting(const char* name, int otherwise) const;
    ICommonRemoteConfig& _settings;
};
}
