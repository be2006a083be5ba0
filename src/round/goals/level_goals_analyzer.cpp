/*
 * Answers for all goals of the level together by picking the matching analyzers anew at each call.
 */
#include "round/goals/level_goals_analyzer.h"

#include <algorithm>

namespace velmora
{
std::vector<ILevelGoalAnalyzer*> LevelGoalsAnalyzer::Selected() const
{
    std::vector<ILevelGoalAnalyzer*> selected;
    // Goes through the analyzers and not the goals, so a goal type that is named twice is counted
    // once.
    for (auto* analyzer : _analyzers)
        if (std::ranges::find(_goals, analyzer->LevelGoalType(), &LevelGoalVO::LevelGoalType) != _goals.end())
            selected.push_back(analyzer);
    return selected;
}

int LevelGoalsAnalyzer::CalculateGoalItemsLeft()
{
    int left = 0;
    for (auto* analyzer : Selected())
        left += analyzer->GoalItemsLeft();
    return left;
}

int LevelGoalsAnalyzer::CalculateBubblesToClearLeft()
{
    // Asks all analyzers, not just the selected ones, as clearing needn't be a goal here.
    for (auto* analyzer : _analyzers)
        if (analyzer->LevelGoalType() == LevelGoalType::CleaAllBubbles)
            return analyzer->GoalItemsLeft();
    return 0;
}

bool LevelGoalsAnalyzer::IsGoalsReached()
{
    auto selected = Selected();
    // For an empty list all_of is true, hence the first check.
    return !selected.empty() && std::ranges::all_of(selected, &ILevelGoalAnalyzer::IsGoalReached);
}
}
