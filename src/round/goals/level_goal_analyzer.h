#pragma once

#include "level/file/level_goal_type.h"

#include <vector>

namespace velmora
{
// Judges one kind of goal on the running level.
class ILevelGoalAnalyzer
{
public:
    virtual ~ILevelGoalAnalyzer() = default;
    virtual velmora::LevelGoalType LevelGoalType() const = 0;
    virtual int GoalItemsLeft() = 0;
    virtual bool IsGoalReached() = 0;
};

// Judges all goals that the level names.
class ILevelGoalsAnalyzer
{
public:
    virtual ~ILevelGoalsAnalyzer() = default;
    virtual const std::vector<LevelGoalVO>& LevelGoalVos() const = 0;
    virtual void Init(std::vector<LevelGoalVO> goals) = 0;
    virtual int CalculateGoalItemsLeft() = 0;
    // Whatever the level's goal is.
    virtual int CalculateBubblesToClearLeft() = 0;
    virtual bool IsGoalsReached() = 0;
};
}
