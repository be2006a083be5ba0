#include "shooting/queue/bucket_grid_item_generator.h"

#include "grid/grid_item_types.h"

namespace velmora
{
void BucketGridItemGenerator::InitializeLevel()
{
    for (auto& bucket : _level.Buckets)
    {
        auto& queue = _buckets.emplace_back(WeightedBucketQueueVo{{}, bucket.ShotsCount});
        for (int i = 0; i < GridItemTypes::Colors.size() && i < std::ssize(bucket.Weights); i++)
            if (bucket.Weights[i] > 0)
                queue.RandomBag.AddEntry(GridItemTypes::Colors[i], bucket.Weights[i]);
    }
}

std::optional<GridItem> BucketGridItemGenerator::Generate()
{
    if (_buckets.empty() || _buckets.front().ShotsLeft == 0 || !_buckets.front().RandomBag.HasEntries())
        return {};
    auto color = _buckets.front().RandomBag.GetRandom();
    // A bucket with a number below zero serves for the rest of the level.
    if (--_buckets.front().ShotsLeft == 0)
        _buckets.pop_front();
    return NewGridItem(_recolorer.TryChangeGridItemType(color).value_or(color));
}
}
