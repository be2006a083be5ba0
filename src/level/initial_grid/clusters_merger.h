#pragma once

#include "engine/base/ordered_map.h"
#include "level/initial_grid/grid_item_color_clusters_finder.h"

#include <utility>
#include <vector>

namespace velmora
{
// Makes a level easier for who keeps failing it: neighbouring groups of colour are joined by recolouring one of them,
// so that larger groups pop with fewer shots. The chance tells which part of all borders goes.
class ClustersMerger
{
public:
    ClustersMerger(GridItemColorClustersFinder finder, float mergeClustersChance)
        : _finder(std::move(finder))
        , _mergeClustersChance(mergeClustersChance)
    {
    }

    void MergeClusters(BubblesGameFieldRepository& repository, const BubblesGameFieldRepository& virtualRepository);

private:
    // Two groups that touch, the smaller number first.
    using Connection = std::pair<int, int>;
    using Connections = std::vector<Connection>;
    using Clusters = GridItemColorClustersFinder::Clusters;

    static Connection CreateConnection(int cluster1Id, int cluster2Id);
    static Connections CreateConnections(const BubblesGameFieldRepository& repository, const Clusters& clusters);
    static Connection GetConnectionToMerge(const Connections& connections, Connections& notMergedConnections,
                                           const Connections& mergedConnections);
    static void RecolorCluster(GridItemsCluster& cluster, GridItemColor toGridItemColor,
                               BubblesGameFieldRepository& repository);
    static void MergeSameColorClusters(Clusters& clusters, Connections& connections, Connections& mergedConnections);

    GridItemColorClustersFinder _finder;
    float _mergeClustersChance;
};
}
