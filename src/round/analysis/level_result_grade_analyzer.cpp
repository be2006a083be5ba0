/*
 * Turns the counts at the end of a level into a CompletionGrade. A win is judged by the shots
 * left; a failure by the bubbles or goal items left, and the goal type decides which. The
 * thresholds are read from the remote config, with the defaults given at each call.
 */
#include "round/analysis/level_result_grade_analyzer.h"

#include <stdexcept>

namespace velmora
{
namespace
{
CompletionGrade GradeByItemsLeft(int left, int failHard, int nearWin)
{
    // This test comes first, so FailHard wins if configured ranges overlap. With 75 and 5, 80 left
    // is FailHard, 3 is NearWin, and both 40 and 0 are Regular.
    if (left >= failHard)
        return CompletionGrade::FailHard;
    return left >= 1 && left <= nearWin ? CompletionGrade::NearWin : CompletionGrade::Regular;
}
}

int LevelResultGradeAnalyzer::Setting(const char* name, int otherwise) const
{
    return _settings.GetValue(std::string("CompletionGrade.") + name, otherwise);
}

CompletionGrade LevelResultGradeAnalyzer::AnalyzeWin(int shotsLeft) const
{
    // With the defaults, 0 to 2 shots left is NearFail, 3 to 9 Regular and 10 or more WinEasy.
    if (shotsLeft >= 0 && shotsLeft < Setting("NearFailShotsLeftCount", 3))
        return CompletionGrade::NearFail;
    return shotsLeft >= Setting("WinEasyShotsLeftCount", 10) ? CompletionGrade::WinEasy : CompletionGrade::Regular;
}

CompletionGrade LevelResultGradeAnalyzer::AnalyzeFail(LevelGoalType goal, int goalLeft, int bubblesLeft) const
{
    switch (goal)
    {
    case LevelGoalType::CleaAllBubbles:
    case LevelGoalType::CollectBubbles:
        return GradeByItemsLeft(bubblesLeft, Setting("FailHardBubblesLeftCount", 75),
                                Setting("NearWinBubblesLeftCount", 5));
    case LevelGoalType::LeadUp:
        return GradeByItemsLeft(goalLeft, Setting("LeadUp.FailHardGoalLeftCount", 8),
                                Setting("LeadUp.NearWinGoalLeftCount", 3));
    case LevelGoalType::MaxScore:
    case LevelGoalType::BonusLevel:
        return CompletionGrade::Regular;
    }
    throw std::out_of_range("goal: " + std::to_string(static_cast<int>(goal)));
}
}
