/*
 * Adds a goal to the edited level or takes it away, keeping the request harmless when repeated. A
 * goal to collect bubbles also needs the types to collect, which are worked out from the bubbles
 * on the grid.
 */
#include "tools/editor/cells/change_level_goal_editor_command.h"

#include "tools/editor/model/collectibles.h"

#include <fmt/format.h>

#include <algorithm>
#include <stdexcept>

namespace velmora
{
void ChangeLevelGoalEditorCommand::Execute(LevelGoalType type, bool isActive)
{
    auto& goals = *_model.Goals;
    auto goal = std::ranges::find(goals, type, &LevelGoalVO::LevelGoalType);
    bool isThere = goal != goals.end();
    // CreateGoal may throw, and does so before the list is touched. A goal that is already there
    // keeps its types.
    if (isActive && !isThere)
        goals.push_back(CreateGoal(type));
    else if (!isActive && isThere)
        goals.erase(goal);
}

LevelGoalVO ChangeLevelGoalEditorCommand::CreateGoal(LevelGoalType type) const
{
    if (!IsNamed(type))
        throw std::invalid_argument(fmt::format("Level goal is not supported, type={}", static_cast<int>(type)));
    return {type, type == LevelGoalType::CollectBubbles ? TypesToCollect() : std::vector<GridItemType>()};
}

std::vector<GridItemType> ChangeLevelGoalEditorCommand::TypesToCollect() const
{
    // Exactly one kind of collectible will do. None and several both throw, and for several the
    // message names the types in question, separated by commas.
    auto kinds = FindCollectibles(_model.EditorBubbles);
    if (kinds.empty())
        throw std::invalid_argument("Level do not have bubbles to collect");
    if (kinds.size() == 1)
        return {kinds[0].begin(), kinds[0].end()};
    std::string names;
    for (auto type : kinds[0] | kinds[1])
        names += (names.empty() ? "" : ", ") + std::string(EnumName(type));
    throw std::invalid_argument("Level has wrong items to collect (" + names + ")");
}
}
