/*
 * Builds the grid a level starts with. The file's cells become two fields, one to play on and one
 * of marks; open colours are drawn in the first, and then neighbours are joined and colours
 * swapped, with the marks as a guide. The result also lists which types are on the grid, and the
 * record keeps the probability used for joining.
 */
#include "level/initial_grid/bubble_level_initial_grid_items.h"

#include "grid/bubbles_utils.h"
#include "level/initial_grid/clusters_merger.h"
#include "level/initial_grid/random_bubble_generator.h"

#include <algorithm>

namespace velmora
{
BubbleLevelInitialGridItems::BubbleLevelInitialGridItems(BubblesGameFieldRepository repository)
    : Repository(std::move(repository))
{
    // Reads the member, because the parameter has already been moved from. Types keep the order in
    // which they are first met.
    for (auto& [coordinate, items] : Repository.GridItemsPerCoordinateStorage())
        for (const GridItem& item : items)
            if (std::ranges::find(Types, item.Type) == Types.end())
                Types.push_back(item.Type);
}

bool BubbleLevelInitialGridItems::Has(const GridItemTypeSet& types) const
{
    return std::ranges::any_of(Types, [&](GridItemType type) { return types.Contains(type); });
}

// The order of the random draws is fixed: open colours first, then merging, then the swap of colours. It keeps a
// seeded level the same.
BubbleLevelInitialGridItems BuildBubbleLevelInitialGridItems(LevelsModel& record, const BubbleLevelVo* level,
                                                             const FailedLevelsModel& failedLevels,
                                                             const LuckinessModel& luckiness,
                                                             BubbleRecolorer& recolorer)
{
    // Reset first, so that without a level no probability from before stays in the record.
    // Complexity isn't reset.
    record.ClusterProbability = 0;
    if (level)
    {
        record.Complexity = level->MergeClusters.Complexity;
        record.ClusterProbability =
            failedLevels.CalculateProbabilityForIteration(level->MergeClusters, record.LevelIterationsCount()) *
            luckiness.GetLuckinessMultiplier(LuckinessFeatureType::MergeClusters);
    }

    auto play = BubblesUtils::CreateGameField(level ? level->Bubbles : std::vector<BubbleVo>());
    auto marks = BubblesUtils::CreateGameField(level ? level->VirtualBubbles : std::vector<BubbleVo>());
    // Taken once, before the open colours are drawn, so that drawing and swapping work with the
    // same colours.
    auto activeColors = ActiveColorsProvider::GetActiveColors(play);
    RandomBubbleGenerator::Generate(play, activeColors);
    // A tutorial points at what the file shows.
    if (record.TutorialSteps.empty())
    {
        ClustersMerger(GridItemColorClustersFinder(), record.ClusterProbability).MergeClusters(play, marks);
        // Only the swap depends on this switch; joining happens either way. A missing level is
        // recoloured.
        if (!level || level->IsRecolorEnabled)
            recolorer.RecolorRepository(play, marks, activeColors);
    }
    // Types are collected last, so they name what is there after the swap.
    return BubbleLevelInitialGridItems(std::move(play));
}
}
