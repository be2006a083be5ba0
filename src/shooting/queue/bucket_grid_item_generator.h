#pragma once

#include "foundation/random/weighted_random_bag.h"
#include "level/file/bubble_level_vo.h"
#include "level/initial_grid/bubble_recolorer.h"
#include "level/session/i_bubble_level_controller.h"
#include "shooting/queue/grid_item_generator.h"

#include <deque>

namespace velmora
{
// What the level's file says of the first shots: each bucket serves some of them, with colours as often as it wants.
// One that can't serve keeps those behind it from serving too.
class BucketGridItemGenerator : public IGridItemGenerator, public ILevelInitializable
{
public:
    BucketGridItemGenerator(const BubbleLevelVo& level, const BubbleRecolorer& recolorer)
        : _level(level)
        , _recolorer(recolorer)
    {
    }

    void InitializeLevel() override;
    std::optional<GridItem> Generate() override;

private:
    struct WeightedBucketQueueVo
    {
        WeightedRandomBag<GridItemType> RandomBag;
        int ShotsLeft = 0;
    };

    const BubbleLevelVo& _level;
    const BubbleRecolorer& _recolorer;
    std::deque<WeightedBucketQueueVo> _buckets;
};
}
