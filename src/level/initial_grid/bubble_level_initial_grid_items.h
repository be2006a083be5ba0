#pragma once

#include "grid/bubbles_game_field_repository.h"
#include "level/difficulty/luckiness_model.h"
#include "level/file/bubble_level_vo.h"
#include "level/initial_grid/bubble_recolorer.h"
#include "level/records/failed_levels_model.h"
#include "level/records/levels_model.h"

#include <memory>
#include <vector>

namespace velmora
{
// The grid that a level begins with: the file's cells, with colours drawn, joined and swapped.
struct BubbleLevelInitialGridItems
{
    explicit BubbleLevelInitialGridItems(BubblesGameFieldRepository repository);

    // Whether one of these is there: what the level needs for them is bound then.
    bool Has(const GridItemTypeSet& types) const;

    BubblesGameFieldRepository Repository;
    std::vector<GridItemType> Types; // what is there, each once
};

// Builds it, once, before the level's scene begins. The recolourer keeps the swap of colours for the rest of the
// level. `level` may be missing.
BubbleLevelInitialGridItems BuildBubbleLevelInitialGridItems(LevelsModel& record, const BubbleLevelVo* level,
                                                             const FailedLevelsModel& failedLevels,
                                                             const LuckinessModel& luckiness,
                                                             BubbleRecolorer& recolorer);
}
