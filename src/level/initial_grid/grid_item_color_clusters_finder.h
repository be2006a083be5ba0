#pragma once

#include "engine/base/ordered_map.h"
#include "grid/bubbles_game_field_repository.h"

#include <vector>

namespace velmora
{
// A group of touching items that share a colour. An item of two colours is in a group of each.
struct GridItemsCluster
{
    int ID = 0;
    velmora::GridItemColor GridItemColor{};
    std::vector<GridItemId> GridItemIds;
};

// Finds a level's groups of colour, numbered in the order of their discovery. Cells that the level marks against
// merging belong to none.
class GridItemColorClustersFinder
{
public:
    using Clusters = OrderedMap<int, GridItemsCluster>;

    Clusters Find(const BubblesGameFieldRepository& repository, const BubblesGameFieldRepository& virtualRepository);
    GridItemsCluster FindClusterCoordinates(GridItemColor startGridItemColor, Vec2Int startCoordinate,
                                            const BubblesGameFieldRepository& repository,
                                            const BubblesGameFieldRepository& virtualRepository);

private:
    int _nextId = 0;
};

bool HasColor(GridItemType type, GridItemColor color);
// Whether the hidden layer marks the cell with this type.
bool IsMarked(const BubblesGameFieldRepository& virtualRepository, Vec2Int coordinate, GridItemType mark);
}
