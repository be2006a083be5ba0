#pragma once

#include "engine/container/container.h"
#include "round/fail_conditions/level_fail_condition.h"

#include <utility>
#include <vector>

namespace velmora
{
// Asks every fail condition of the level, all at once.
class LevelFailConditionAnalyzer
{
public:
    using FailReasons = std::vector<std::pair<LevelFailConditionType, bool>>;

    explicit LevelFailConditionAnalyzer(All<ILevelFailCondition> conditions)
        : _conditions(std::move(conditions))
    {
    }

    // In the order in which the answers came. An error in one is the error of all.
    Task<FailReasons> GetFailReasonsAsync();

private:
    static Task<> CheckAsync(ILevelFailCondition& condition, std::shared_ptr<FailReasons> reasons);
    All<ILevelFailCondition> _conditions;
};
}
