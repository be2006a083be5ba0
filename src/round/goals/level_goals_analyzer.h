/*
 * Keeps the level's goals beside all the analyzers from the container and judges the goals as a
 * whole. Init replaces the goals. Until it has run the list is empty, so no goal items are left,
 * yet the goals don't count as reached.
 */
#pragma once

#include "engine/container/container.h"
#include "round/goals/level_goal_analyzer.h"

namespace velmora
{
class LevelGoalsAnalyzer : public ILevelGoalsAnalyzer
{
public:
    explicit LevelGoalsAnalyzer(All<ILevelGoalAnalyzer> analyzers)
        : _analyzers(std::move(analyzers))
    {
    }

    const std::vector<LevelGoalVO>& LevelGoalVos() const override { return _goals; }
    void Init(std::vector<LevelGoalVO> goals) override { _goals = std::move(goals); }
    int CalculateGoalItemsLeft() override;
    int CalculateBubblesToClearLeft() override;
    // A level without goals is never won.
    bool IsGoalsReached() override;

private:
    // Those whose goal the level names.
    std::vector<ILevelGoalAnalyzer*> Selected() const;

    All<ILevelGoalAnalyzer> _analyzers;
    std::vector<LevelGoalVO> _goals;
};
}
