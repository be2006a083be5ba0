/*
 * Counts the level as lost when fewer than one shot is left; the answer is there at once, with
 * nothing to wait for.
 */
#pragma once

#include "level/session/bubble_level_model.h"
#include "round/fail_conditions/level_fail_condition.h"

namespace velmora
{
class OutOfShotsFailCondition : public ILevelFailCondition
{
public:
    explicit OutOfShotsFailCondition(BubbleLevelModel& level)
        : _level(level)
    {
    }
    velmora::LevelFailConditionType LevelFailConditionType() const override
    {
        return velmora::LevelFailConditionType::OutOfShots;
    }
    Task<bool> CheckAsync() override { return DoneTask(_level.ShotsLeft() < 1); }

private:
    BubbleLevelModel& _level;
};
}
