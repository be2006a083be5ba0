#pragma once

#include "grid/grid_item_type.h"
#include "grid/views/bubble_views_repository.h"

#include <optional>
#include <utility>
#include <vector>

namespace velmora
{
// A cell that a shot can reach, and where to aim for that. Places are the world's.
struct EdgeVo
{
    Vec2 AimPoint;
    Vec2 Position;
    int PointsCount = 0; // of the shot's way: 2 for a straight one, and one more for each wall
    bool operator==(const EdgeVo&) const = default;
};
using Edges = std::vector<std::pair<EdgeVo, Vec2Int>>; // with their cells

// What the bot has decided to shoot, and where.
struct AutomatedTestLevelTargetVo
{
    Vec2 AimPosition;
    Vec2 Position;
    velmora::GridItemType GridItemType{};
    Vec2Int SnapPosition;
};

// Chooses among the bubbles in the shooter and the cells that they can reach. This is the bot's skill.
class IAimTargetFinder
{
public:
    virtual ~IAimTargetFinder() = default;
    // Nothing when no shot is worth anything.
    virtual std::optional<AutomatedTestLevelTargetVo> GetTarget(const std::vector<GridItemType>& shooterTypes,
                                                                const Edges& edges,
                                                                const BubbleViewsRepository& views) = 0;
};
}
