/*
 * Finds out where shots can end by trying 300 aims from left to right. It starts with the
 * outermost two and halves the gaps between them, filling short gaps whose ends agree without
 * calculating a path. The results are then reduced to one aim for each cell, and those outside the
 * grid are dropped. The arrays of checked aims belong to the object and start afresh in each
 * calculation.
 */
#include "tools/bots/aiming/automated_test_edges_calculator.h"

#include "grid/bubbles_utils.h"

#include <cstdlib>

namespace velmora
{
namespace
{
constexpr int MostPasses = 50;
constexpr int NearIndexes = 7;
}

Edges AutomatedTestEdgesCalculator::Calculate(Vec2 startPosition, const BubbleViewsRepository& views)
{
    Edges edges;
    Vec2Int margin{0, std::abs(BubblesUtils::GetCellingRow(views) + 1)};
    for (auto& edge : GetSimplestUniqTargetAimEdgeVos(FindPossibleEdgeVos(startPosition)))
        if (auto cell = _positions.GridFromWorldPosition(edge.Position); _positions.IsGridCoordinate(cell, margin))
            edges.emplace_back(edge, cell);
    return edges;
}

std::vector<EdgeVo> AutomatedTestEdgesCalculator::FindPossibleEdgeVos(Vec2 start)
{
    _checkedIndexes = {};
    _checkedItems = {};
    CheckItems(start, 0);
    CheckItems(start, PointsCount - 1);
    auto checked = Checked();
    // A gap of 299 shrinks to 4 or 5 in six passes; only then is it short enough to be filled.
    // Nine halvings would reach every aim, so the limit of passes is just a backstop.
    for (int pass = 0; pass < MostPasses && checked.size() < PointsCount; pass++, checked = Checked())
        for (std::size_t i = 1; i < checked.size(); i++)
        {
            int first = checked[i - 1], last = checked[i];
            // Aims 10 and 14 that end alike give 11 to 13 the result of 10, its aim point
            // included. Aims that found no place are never alike, so their gaps are halved to the
            // end.
            if (EndAlike(first, last))
                for (int between = first + 1; between < last; between++)
                    _checkedIndexes[between] = true, _checkedItems[between] = _checkedItems[first];
            else
                CheckItems(start, (first + last) / 2);
        }

    std::vector<EdgeVo> edges;
    // Drops the copies from filled gaps. Two aims that were both calculated stay apart even in one
    // cell, since their aim points differ.
    for (auto& edge : _checkedItems)
        if (edge && std::ranges::find(edges, *edge) == edges.end())
            edges.push_back(*edge);
    return edges;
}

void AutomatedTestEdgesCalculator::CheckItems(Vec2 start, int index)
{
    // Marked before the result is known, so an aim that finds no place isn't tried again.
    if (std::exchange(_checkedIndexes[index], true))
        return;
    // Index 0 aims at x = -4, 150 at 0 and 299 at about 3.97, just short of the right end.
    Vec2 aim{LeftPoint.x + DeltaX * static_cast<float>(index), LeftPoint.y};
    _path.Calculate(start, aim, _points);
    // Each bubble beside a cell has its own idea of where that is. The grid's makes them one.
    if (auto place = _snapper.AdjustToGrid(_points.back(), AimingMode::ToFreePlace))
        _checkedItems[index] = EdgeVo{aim, _positions.WorldFromGridPosition(_positions.GridFromWorldPosition(*place)),
                                      static_cast<int>(_points.size())};
}

bool AutomatedTestEdgesCalculator::EndAlike(int first, int last) const
{
    auto &one = _checkedItems[first], &other = _checkedItems[last];
    return one && other && last - first <= NearIndexes && one->PointsCount == other->PointsCount &&
           (one->Position - other->Position).SquaredLength() < 1e-10f;
}

std::vector<int> AutomatedTestEdgesCalculator::Checked() const
{
    std::vector<int> indexes;
    for (int i = 0; i < PointsCount; i++)
        if (_checkedIndexes[i])
            indexes.push_back(i);
    return indexes;
}

std::vector<EdgeVo> AutomatedTestEdgesCalculator::GetSimplestUniqTargetAimEdgeVos(const std::vector<EdgeVo>& edges)
{
    std::vector<std::vector<EdgeVo>> cells;
    for (auto& edge : edges)
    {
        // Exact comparison works because each position was calculated back from its cell.
        auto cell = std::ranges::find_if(cells, [&](auto& one) { return one.front().Position == edge.Position; });
        if (cell == cells.end())
            cells.push_back({edge});
        else if (edge.PointsCount < cell->front().PointsCount)
            *cell = {edge};
        else if (edge.PointsCount == cell->front().PointsCount)
            cell->push_back(edge);
    }
    std::vector<EdgeVo> simplest;
    // The aims are still in order from left to right, so the middle one is farthest from those
    // that miss the cell: of five the third, of four also the third.
    for (auto& cell : cells)
        simplest.push_back(cell[cell.size() / 2]);
    return simplest;
}
}
