/*
 * When the level is initialized, walks through the goals that the analyzer holds and lets the
 * presenter of each type set up its view. The goals must have been handed to the analyzer by then,
 * or the panel stays without any.
 */
#pragma once

#include "engine/container/container.h"
#include "level/session/i_bubble_level_controller.h"
#include "round/goals/level_goal_analyzer.h"
#include "round/goals/level_goal_presenter.h"

#include <fmt/format.h>

namespace velmora
{
// Puts the level's goals on its top panel, in the order of its file.
class LevelGoalsPresenter : public ILevelInitializable
{
public:
    LevelGoalsPresenter(ILevelGoalsAnalyzer& goals, All<ILevelGoalPresenter> presenters)
        : _goals(goals)
        , _presenters(std::move(presenters))
    {
    }
    void InitializeLevel() override
    {
        for (auto& goal : _goals.LevelGoalVos())
            Find(goal.LevelGoalType).Init(goal);
    }

private:
    // The first presenter of a type is taken. If there is none the exception stops the loop, and
    // goals before it are already set up.
    ILevelGoalPresenter& Find(LevelGoalType type) const
    {
        for (auto* presenter : _presenters)
            if (presenter->LevelGoalType() == type)
                return *presenter;
        throw std::invalid_argument(fmt::format("Nothing shows the goal {}", EnumName(type)));
    }

    ILevelGoalsAnalyzer& _goals;
    All<ILevelGoalPresenter> _presenters;
};
}
