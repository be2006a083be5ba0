#include "round/scene/level_content_check.h"

#include "engine/base/enum_names.h"
#include "engine/scene/settings.h"
#include "grid/bubble_game_settings.h"
#include "grid/level_resize_config.h"

#include <stdexcept>
#include <string>

namespace velmora
{
namespace
{
// An item that has no look yet has no place in a level.
bool IsPlayable(GridItemType type, const BubbleGameSettings& settings)
{
    if (type == GridItemType::RandomColor || type == GridItemType::RandomMultiColors)
        return true;
    auto* item = settings.GetBubbleSettingsByType(type);
    return item && item->Template;
}

[[noreturn]] void Refuse(std::string_view what)
{
    throw std::invalid_argument("The level needs " + std::string(what) +
                                ", which this version of the game doesn't have yet");
}
}

void CheckLevelContent(const BubbleLevelVo& level)
{
    FindSettings<LevelResizeConfig>("level/sizes")->GetConfigForWidth(level.Width());
    auto settings = FindSettings<BubbleGameSettings>("level/bubble_game");
    for (auto& cell : level.Bubbles)
        for (GridItemType type : cell.Types)
            if (!IsPlayable(type, *settings))
                Refuse(EnumName(type));
    for (auto& goal : level.Goals.value_or(std::vector<LevelGoalVO>()))
        if (goal.LevelGoalType != LevelGoalType::CleaAllBubbles)
            Refuse("the goal " + std::string(EnumName(goal.LevelGoalType)));
    for (auto& condition : level.FailConditions.value_or(std::vector<LevelFailConditionPayload>()))
        if (condition.LevelFailConditionType == LevelFailConditionType::SinkLevel)
            Refuse("rising water");
    if (!level.CharacterIds.empty())
        Refuse("characters");
    if (level.GenerateRowsConfig)
        Refuse("rows that are added");
}
}
