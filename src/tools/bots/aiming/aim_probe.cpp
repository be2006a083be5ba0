/*
 * Tries shots on the field itself instead of on copies: a probe bubble is put in, scored and taken
 * out again, for each cell and type.
 */
#include "tools/bots/aiming/aim_probe.h"

namespace velmora
{
std::optional<AutomatedTestLevelTargetVo> FindBestShot(BubblesGameFieldRepository& field,
                                                       const std::vector<GridItemType>& shooterTypes,
                                                       const Edges& edges, const IDynamicBubbleGameSettings& sizes,
                                                       const std::function<int(GridItemId probe)>& score)
{
    // One id serves for all probes, as each is removed before the next is added.
    const GridItemId probe = GridItemIdFactory::Generate();
    // The probe itself may become the deepest.
    const int highestVisible = field.MaxY() - sizes.VisibleAmountOfRows() + 1;
    std::optional<AutomatedTestLevelTargetVo> best;
    int bestScore = 0;
    for (auto& [edge, cell] : edges)
        for (auto type : shooterTypes)
        {
            // With a MaxY of 20 and 12 visible rows the limit is 9, so cells in rows up to 8 are
            // skipped.
            if (cell.y < highestVisible)
                continue;
            field.Add(cell, probe, type);
            int worth = score(probe);
            field.Remove(probe);
            if (worth > bestScore)
            {
                bestScore = worth;
                best = {edge.AimPoint, edge.Position, type, cell};
            }
        }
    return best;
}
}
