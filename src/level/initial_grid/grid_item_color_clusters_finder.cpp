/*
 * Splits a grid into groups of touching items that share a colour, by flood fill. Find walks the
 * cells and starts a fill wherever an item has a colour for which it is in no group yet;
 * FindClusterCoordinates spreads from there over the neighbours. Cells marked ForbidMerge in the
 * virtual repository neither start a group nor let one pass through them.
 */
#include "level/initial_grid/grid_item_color_clusters_finder.h"

#include "grid/grid_item_type_to_colors.h"

#include <algorithm>

namespace velmora
{
bool IsMarked(const BubblesGameFieldRepository& virtualRepository, Vec2Int coordinate, GridItemType mark)
{
    // A cell without an entry in the virtual repository counts as unmarked.
    auto* marks = virtualRepository.GridItemsPerCoordinateStorage().Find(coordinate);
    return marks && std::ranges::any_of(*marks, [=](const GridItem& item) { return item.Type == mark; });
}

bool HasColor(GridItemType type, GridItemColor color)
{
    auto& colors = GridItemTypeToColors::ColorsOf(type);
    return std::ranges::find(colors, color) != colors.end();
}

GridItemColorClustersFinder::Clusters
GridItemColorClustersFinder::Find(const BubblesGameFieldRepository& repository,
                                  const BubblesGameFieldRepository& virtualRepository)
{
    Clusters clusters;
    // Looks for colour and item together: an item of two colours already in its red group must
    // still start its blue one.
    auto isFound = [&](GridItemColor color, GridItemId id)
    {
        return std::ranges::any_of(clusters,
                                   [&](auto& entry)
                                   {
                                       auto& cluster = entry.second;
                                       return cluster.GridItemColor == color &&
                                              std::ranges::find(cluster.GridItemIds, id) != cluster.GridItemIds.end();
                                   });
    };
    for (auto& [coordinate, items] : repository.GridItemsPerCoordinateStorage())
    {
        if (IsMarked(virtualRepository, coordinate, GridItemType::ForbidMerge))
            continue;
        for (const GridItem& item : items)
            for (GridItemColor color : GridItemTypeToColors::ColorsOf(item.Type))
                if (color != GridItemColor::None && !isFound(color, item.Id))
                {
                    auto cluster = FindClusterCoordinates(color, coordinate, repository, virtualRepository);
                    clusters[cluster.ID] = cluster;
                }
    }
    return clusters;
}

GridItemsCluster
GridItemColorClustersFinder::FindClusterCoordinates(GridItemColor startGridItemColor, Vec2Int startCoordinate,
                                                    const BubblesGameFieldRepository& repository,
                                                    const BubblesGameFieldRepository& virtualRepository)
{
    GridItemsCluster cluster{.GridItemColor = startGridItemColor};
    OrderedSet<Vec2Int> handled;
    auto joins = [&](Vec2Int coordinate)
    {
        // The cell is noted as handled before it is judged, so it is looked at once whatever the
        // outcome. Without that, neighbours would queue each other forever and items would be
        // listed twice.
        if (!handled.Add(coordinate) || IsMarked(virtualRepository, coordinate, GridItemType::ForbidMerge))
            return false;
        auto before = cluster.GridItemIds.size();
        for (const GridItem& item : repository.GetGridItems(coordinate))
            if (HasColor(item.Type, startGridItemColor))
                cluster.GridItemIds.push_back(item.Id);
        return cluster.GridItemIds.size() > before;
    };

    // The result is not needed, as the start cell is queued either way. Find passes an unmarked
    // cell that has an item of this colour.
    joins(startCoordinate);
    std::vector<Vec2Int> queue{startCoordinate};
    // Walked by index because the queue grows meanwhile, which can invalidate iterators.
    for (std::size_t next = 0; next < queue.size(); next++)
        for (Vec2Int neighbor : BubbleGridUtils::NeighborsGridCoordinates(queue[next]))
            if (joins(neighbor))
                queue.push_back(neighbor);
    // Not reset between calls, so a second Find on the same finder goes on numbering where the
    // first stopped.
    cluster.ID = _nextId++;
    return cluster;
}
}
