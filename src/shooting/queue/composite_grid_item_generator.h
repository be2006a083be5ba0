#pragma once

#include "shooting/queue/actual_colors_grid_item_generator.h"
#include "shooting/queue/bucket_grid_item_generator.h"
#include "shooting/queue/initial_level_colors_grid_item_generator.h"
#include "shooting/queue/luckiness_grid_item_generator.h"

namespace velmora
{
// Asks one generator after the other: what the level's file wants, what luck wants, what is on the grid, and what the
// level began with.
class CompositeGridItemGenerator : public IGridItemGenerator
{
public:
    CompositeGridItemGenerator(BucketGridItemGenerator& buckets, LuckinessGridItemGenerator* luckiness,
                               ActualColorsGridItemGenerator& actualColors,
                               InitialLevelColorsGridItemGenerator& initialColors)
        : _generators{&buckets, luckiness, &actualColors, &initialColors}
    {
    }

    std::optional<GridItem> Generate() override;

private:
    std::array<IGridItemGenerator*, 4> _generators;
};
}
