/*
 * Runs the checks of all fail conditions side by side and gathers each answer, paired with its
 * condition's type, in one list.
 */
#include "round/fail_conditions/level_fail_condition_analyzer.h"

#include "engine/tasks/waits.h"

namespace velmora
{
Task<LevelFailConditionAnalyzer::FailReasons> LevelFailConditionAnalyzer::GetFailReasonsAsync()
{
    // Every check holds a share of the list, so it lives until the last of them has written to it.
    auto reasons = std::make_shared<FailReasons>();
    std::vector<AnyTask> checks;
    for (auto* condition : _conditions)
        checks.push_back(CheckAsync(*condition, reasons));
    co_await WhenAll(std::move(checks));
    co_return *reasons;
}

Task<> LevelFailConditionAnalyzer::CheckAsync(ILevelFailCondition& condition, std::shared_ptr<FailReasons> reasons)
{
    bool failed = co_await condition.CheckAsync();
    reasons->emplace_back(condition.LevelFailConditionType(), failed);
}
}
