#pragma once

#include "engine/base/ordered_map.h"
#include "grid/i_bubble_level_vo.h"
#include "level/search/game_field_grid.h"

#include <cstdint>
#include <limits>
#include <vector>

namespace velmora
{
// What is known of a cell's hold: nothing is there or it hangs on nothing, somebody has yet to look, it hangs on
// the ceiling or a pin.
enum class RootMark : std::uint8_t
{
    NotRoot = 0,
    NotWatched = 1,
    Root = 3
};
using RootMap = OrderedMap<Vec2Int, RootMark>;

// Finds what can be reached from a cell, nearest first. Its lists serve one search after the other, so a result is
// good until the next search.
class BreadthSearch
{
public:
    explicit BreadthSearch(const IBubbleLevelVo& level)
        : _level(level)
    {
    }

    // The start first, then in the order of discovery.
    const std::vector<Vec2Int>& GetReachableList(const GameFieldGrid& grid, Vec2Int start);

    // The whole group of the start, and whether a cell beside the start is a root. The map learns the answer for
    // every cell of the group.
    const std::vector<Vec2Int>& GetReachableList(const GameFieldGrid& grid, RootMap& rootMap, Vec2Int start,
                                                 bool& connectedToRoot);

private:
    static constexpr int ExtendsCacheBubbleRowsCountStep = 10;

    // Rows are listed in the order in which a search first came near them, and so are the cells of a group.
    struct Row
    {
        int y;
        std::vector<bool> visited;
    };
    void FillRows(int from, int to);
    bool Visit(Vec2Int cell);

    const IBubbleLevelVo& _level;
    std::vector<Vec2Int> _frontier; // what was taken from its front stays until the search ends
    std::vector<Vec2Int> _reached;
    std::vector<Row> _rows;
    std::vector<Vec2Int> _visitedBesideRows; // cells that stick out at the sides
    int _filledFrom = std::numeric_limits<int>::max();
    int _filledTo = std::numeric_limits<int>::min();
};
}
