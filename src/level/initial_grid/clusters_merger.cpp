/*
 * Joins touching colour groups of a grid by recolouring them until a share of the borders between
 * them is gone. MergeClusters has the finder number the groups, lists the borders as pairs of
 * those numbers, then repeats three steps: draw a border, give one side the colour of the other,
 * fold together what now matches. Groups and borders are locals handed from step to step, while
 * recolouring writes straight into the repository. Folding has to follow each recolouring, since
 * the next draw expects borders between different colours.
 */
#include "level/initial_grid/clusters_merger.h"

#include "engine/text/numbers.h"
#include "foundation/random/random_number_generator.h"
#include "grid/grid_item_type_to_colors.h"

#include <algorithm>

namespace velmora
{
namespace
{
void AddOnce(std::vector<std::pair<int, int>>& connections, std::pair<int, int> connection)
{
    if (std::ranges::find(connections, connection) == connections.end())
        connections.push_back(connection);
}
}

ClustersMerger::Connection ClustersMerger::CreateConnection(int cluster1Id, int cluster2Id)
{
    // std::minmax yields references to the two parameters; the conversion to Connection copies the
    // numbers in time. Sorting turns both (5, 2) and (2, 5) into (2, 5), so that equal borders
    // compare equal.
    return std::minmax(cluster1Id, cluster2Id);
}

void ClustersMerger::MergeClusters(BubblesGameFieldRepository& repository,
                                   const BubblesGameFieldRepository& virtualRepository)
{
    // Put as a negation so that a NaN chance ends here too.
    if (!(_mergeClustersChance > 0))
        return;
    auto clusters = _finder.Find(repository, virtualRepository);
    if (clusters.size() < 2)
        return;

    auto connections = CreateConnections(repository, clusters);
    auto notMerged = connections;
    Connections merged;
    auto initialCount = static_cast<int>(connections.size());
    // 4 borders at 50 percent give a target of 2. One pass can remove several borders, so the loop
    // may end beyond the target.
    double target = RoundToEven(_mergeClustersChance / 100 * static_cast<float>(initialCount));
    while (!connections.empty() && initialCount - static_cast<int>(connections.size()) < target)
    {
        auto [first, second] = GetConnectionToMerge(connections, notMerged, merged);
        bool keepsFirst = RandomNumberGeneratorProvider::Instance->NextBool(50);
        auto& kept = clusters[keepsFirst ? first : second];
        RecolorCluster(clusters[keepsFirst ? second : first], kept.GridItemColor, repository);
        MergeSameColorClusters(clusters, connections, merged);
    }
}

ClustersMerger::Connections ClustersMerger::CreateConnections(const BubblesGameFieldRepository& repository,
                                                              const Clusters& clusters)
{
    OrderedMap<Vec2Int, std::vector<int>> clustersGrid;
    for (auto& [id, cluster] : clusters)
        for (GridItemId item : cluster.GridItemIds)
            clustersGrid[repository.GetCoordinate(item)].push_back(id);

    Connections connections;
    for (auto& [coordinate, items] : repository.GridItemsPerCoordinateStorage())
    {
        auto* here = clustersGrid.Find(coordinate);
        if (!here)
            continue;
        // A border is met from both of its sides, and AddOnce keeps the first. A cell in groups 0
        // and 1 beside a cell in group 1 gives just (0, 1).
        for (Vec2Int neighbor : BubbleGridUtils::NeighborsGridCoordinates(coordinate))
            if (auto* there = clustersGrid.Find(neighbor))
                for (int one : *here)
                    for (int other : *there)
                        if (one != other)
                            AddOnce(connections, CreateConnection(one, other));
    }
    return connections;
}

// Away from where the last merge was, as long as there is such a place: that spreads the merges over the grid.
ClustersMerger::Connection ClustersMerger::GetConnectionToMerge(const Connections& connections,
                                                                Connections& notMergedConnections,
                                                                const Connections& mergedConnections)
{
    for (auto [first, second] : mergedConnections)
        std::erase_if(
            notMergedConnections, [=](Connection one)
            { return one.first == first || one.first == second || one.second == first || one.second == second; });
    // Exclusions add up from pass to pass until no candidate is left; then all present borders
    // count again, with those that merges have redirected. The caller's loop guarantees at least
    // one.
    if (notMergedConnections.empty())
        notMergedConnections = connections;
    return notMergedConnections[RandomNumberGeneratorProvider::Instance->Next(
        0, static_cast<int>(notMergedConnections.size()))];
}

void ClustersMerger::RecolorCluster(GridItemsCluster& cluster, GridItemColor toGridItemColor,
                                    BubblesGameFieldRepository& repository)
{
    for (GridItemId id : cluster.GridItemIds)
    {
        GridItemType type = repository.GetType(id);
        // An item of two colours may have lost this one when its other group was recoloured.
        if (HasColor(type, cluster.GridItemColor))
            repository.ChangeGridItemType(id,
                                          GridItemTypeToColors::Recolor(type, cluster.GridItemColor, toGridItemColor));
    }
    cluster.GridItemColor = toGridItemColor;
}

void ClustersMerger::MergeSameColorClusters(Clusters& clusters, Connections& connections,
                                            Connections& mergedConnections)
{
    mergedConnections.clear();
    // One fold can bring about the next: with 0 red, 1 blue, 2 red and the borders (0, 1) and (1,
    // 2), turning 1 red folds it into 0, changes (1, 2) to (0, 2), and then folds 2 as well.
    while (true)
    {
        auto same =
            std::ranges::find_if(connections, [&](Connection one)
                                 { return clusters[one.first].GridItemColor == clusters[one.second].GridItemColor; });
        if (same == connections.end())
            return;
        auto [kept, absorbed] = *same;
        auto& ids = clusters[kept].GridItemIds;
        auto& more = clusters[absorbed].GridItemIds;
        ids.insert(ids.end(), more.begin(), more.end());
        clusters.Remove(absorbed);
        mergedConnections.push_back(*same);
        connections.erase(same);

        // Borders of the absorbed group pass to the kept one; a leftover would make clusters[...]
        // create an empty group under the removed number. They are collected apart because the
        // list must not grow while erase_if walks it.
        Connections moved;
        std::erase_if(connections,
                      [&, kept = kept, absorbed = absorbed](Connection one)
                      {
                          if (one.first != absorbed && one.second != absorbed)
                              return false;
                          moved.push_back(CreateConnection(kept, one.first == absorbed ? one.second : one.first));
                          return true;
                      });
        for (Connection one : moved)
            AddOnce(connections, one);
    }
}
}
