#include "round/scene/level_content_check.h"

#include "engine/scene/settings.h"
#include "grid/level_resize_config.h"

#include <stdexcept>
#include <string>

namespace velmora
{
namespace
{
[[noreturn]] void Refuse(std::string_view what)
{
    throw std::invalid_argument("The level needs " + std::string(what) +
                                ", which this version of the game doesn't have yet");
}
}

void CheckLevelContent(const BubbleLevelVo& level)
{
    FindSettings<LevelResizeConfig>("level/sizes")->GetConfigForWidth(level.Width());
    for (auto& condition : level.FailConditions.value_or(std::vector<LevelFailConditionPayload>()))
        if (condition.LevelFailConditionType == LevelFailConditionType::SinkLevel)
            Refuse("rising water");
    if (!level.CharacterIds.empty())
        Refuse("characters");
}
}
