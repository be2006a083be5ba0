#pragma once

#include "grid/views/bubble_views_repository.h"

#include <vector>

namespace velmora::NeighboursSequencesBuilder
{
// Waves that run through the items from neighbour to neighbour, beginning with the first item of each group.
std::vector<GridItemIdList> Build(const GridItemIdList& gridItemIds, const BubbleViewsRepository& views);
}
