#pragma once

#include "actions/matchers/spread_grid_items_config.h"
#include "level/characters/level_character_model.h"
#include "level/initial_grid/bubble_level_initial_grid_items.h"

#include <memory>

namespace velmora
{
// Who watches a level, as its file says.
struct LevelCharactersModelBuilder
{
    // In a level that has something to spread, each of them lets it grow. Names without a character are logged and left
    // out. Nobody without a level.
    static std::vector<std::shared_ptr<LevelCharacterModel>> Build(const BubbleLevelVo* level,
                                                                   const BubbleLevelInitialGridItems& initialGridItems,
                                                                   const SpreadGridItemsConfig& spreadGridItems);
};
}
