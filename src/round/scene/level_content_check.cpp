#include "round/scene/level_content_check.h"

#include "engine/scene/settings.h"
#include "engine/text/numbers.h"
#include "grid/level_resize_config.h"
#include "round/characters/level_characters_config.h"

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
    for (auto& name : level.CharacterIds)
        if (auto id = ParseEnum<CharacterId>(name);
            id && IsNamed(*id) && !FindSettings<LevelCharactersConfig>("level/characters")->TryGetViewTemplate(*id))
            Refuse("the character " + name);
}
}
