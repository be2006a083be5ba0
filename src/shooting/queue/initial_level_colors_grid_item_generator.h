#pragma once

#include "level/session/bubble_level_model.h"
#include "level/session/i_bubble_level_controller.h"
#include "shooting/queue/grid_item_generator.h"

#include <vector>

namespace velmora
{
// Any of the colours that the level began with: always has an answer.
class InitialLevelColorsGridItemGenerator : public IGridItemGenerator, public ILevelInitializable
{
public:
    explicit InitialLevelColorsGridItemGenerator(const BubbleLevelModel& level)
        : _level(level)
    {
    }

    void InitializeLevel() override;
    std::optional<GridItem> Generate() override;

private:
    const BubbleLevelModel& _level;
    std::vector<GridItemType> _colors;
};
}
