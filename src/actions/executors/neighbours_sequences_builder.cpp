/*
 * Spreads breadth-first through neighbouring items, looking only at the ids it was given.
 */
#include "actions/executors/neighbours_sequences_builder.h"

namespace velmora::NeighboursSequencesBuilder
{
std::vector<GridItemIdList> Build(const GridItemIdList& gridItemIds, const BubbleViewsRepository& views)
{
    std::vector<GridItemIdList> waves;
    GridItemIdSet left(gridItemIds);
    while (!left.empty())
    {
        GridItemIdList wave = left[0];
        left.Remove(left[0]);
        // Each separate group starts again at wave 0: a chain A-B-C and a pair X-Y give {A, X},
        // {B, Y}, {C}.
        for (std::size_t i = 0; !wave.empty(); i++)
        {
            if (i == waves.size())
                waves.emplace_back();
            waves[i].insert(waves[i].end(), wave.begin(), wave.end());
            for (auto id : std::exchange(wave, {}))
                if (views.Get(id))
                    for (auto* neighbor : views.GetNeighborGridItems(id))
                        if (left.Remove(neighbor->Id()))
                            wave.push_back(neighbor->Id());
        }
    }
    return waves;
}
}
