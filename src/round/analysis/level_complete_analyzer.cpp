/*
 * Decides the state of the level: goals first, then fail conditions, otherwise an empty result for
 * a level that goes on.
 */
#include "round/analysis/level_complete_analyzer.h"

#include <algorithm>

namespace velmora
{
Task<LevelResult> LevelCompleteAnalyzer::GetResultAsync()
{
    // Reaching the goal with the last shot is a win.
    if (_goals.IsGoalsReached())
        co_return LevelResult{CompletionResult::Won, _grades.AnalyzeWin(_record.ShotsLeft)};

    auto reasons = co_await _failConditions.GetFailReasonsAsync();
    std::ranges::stable_sort(reasons, {}, &std::pair<LevelFailConditionType, bool>::first);
    // Kept even if no condition has failed. A win returns earlier and leaves the former list in
    // place.
    _failReasons = std::move(reasons);
    if (std::ranges::none_of(_failReasons, &std::pair<LevelFailConditionType, bool>::second))
        co_return LevelResult{};
    co_return LevelResult{CompletionResult::Failed, _grades.AnalyzeFail(_record.LevelGoalType, _record.GoalItemsLeft,
                                                                        _goals.CalculateBubblesToClearLeft())};
}
}
