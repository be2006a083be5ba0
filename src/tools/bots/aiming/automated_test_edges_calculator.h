#pragma once

#include "shooting/aim/aim_line_points_calculator.h"
#include "shooting/aim/grid_snapper.h"
#include "tools/bots/aiming/aim_target_finder.h"

#include <array>

namespace velmora
{
// Finds the cells that the shooter can reach, each with the simplest way there.
class IAutomatedTestEdgesCalculator
{
public:
    virtual ~IAutomatedTestEdgesCalculator() = default;
    virtual Edges Calculate(Vec2 startPosition, const BubbleViewsRepository& views) = 0;
};

// Tries aims along a line above the shooter. Where two of them near each other end in one cell, so do those between.
class AutomatedTestEdgesCalculator : public IAutomatedTestEdgesCalculator
{
public:
    AutomatedTestEdgesCalculator(const GridSnapper& snapper, IAimLinePointsCalculator& path,
                                 const IBubbleDynamicUtils& positions)
        : _snapper(snapper)
        , _path(path)
        , _positions(positions)
    {
    }
    Edges Calculate(Vec2 startPosition, const BubbleViewsRepository& views) override;

    // For each cell the aims with the fewest walls, and of those the middle one.
    static std::vector<EdgeVo> GetSimplestUniqTargetAimEdgeVos(const std::vector<EdgeVo>& edges);

private:
    static constexpr int PointsCount = 300;
    static constexpr Vec2 LeftPoint{-4, -2};
    static constexpr Vec2 RightPoint{4, -2};
    static constexpr float DeltaX = (RightPoint.x - LeftPoint.x) / PointsCount;

    std::vector<EdgeVo> FindPossibleEdgeVos(Vec2 start);
    void CheckItems(Vec2 start, int index);
    bool EndAlike(int first, int last) const;
    std::vector<int> Checked() const;

    const GridSnapper& _snapper;
    IAimLinePointsCalculator& _path;
    const IBubbleDynamicUtils& _positions;

    std::array<bool, PointsCount> _checkedIndexes{};
    std::array<std::optional<EdgeVo>, PointsCount> _checkedItems;
    std::vector<Vec2> _points;
};
}
