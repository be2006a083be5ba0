#include "tools/editor/cells/change_level_goal_editor_command.h"

#include "grid/grid_item_types.h"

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
    if (isActive && !isThere)
        goals.push_back(CreateGoal(type));
    else if (!isActive && isThere)
        goals.erase(goal);
}

LevelGoalVO ChangeLevelGoalEditorCommand::CreateGoal(LevelGoalType type) const
{
    if (!IsNamed(type))
        throw std::invalid_argument(fmt::format("Level goal is not supported, type={}", static_cast<int>(type)));
    return {type, type == LevelGoalType::CollectBubbles ? FindCollectibles() : std::vector<GridItemType>()};
}

std::vector<GridItemType> ChangeLevelGoalEditorCommand::FindCollectibles() const
{
    std::vector<GridItemType> collected;
    for (auto& kind : {GridItemTypes::Creatures, GridItemTypes::Fruits, GridItemTypes::Hats})
    {
        bool isThere = std::ranges::any_of(
            _model.EditorBubbles, [&](auto& cell)
            { return std::ranges::any_of(cell.TypesIndices, [&](auto& item) { return kind.Contains(item.Type); }); });
        if (!isThere)
            continue;
        bool isSecond = !collected.empty();
        collected.insert(collected.end(), kind.begin(), kind.end());
        if (!isSecond)
            continue;
        std::string names;
        for (auto type : collected)
            names += (names.empty() ? "" : ", ") + std::string(EnumName(type));
        throw std::invalid_argument("Level has wrong items to collect (" + names + ")");
    }
    if (collected.empty())
        throw std::invalid_argument("Level do not have bubbles to collect");
    return collected;
}
}
