#include "level/search/a_star_search.h"
#include "level/search/root_navigator.h"
#include "tests/grid/test_level.h"

#include <gtest/gtest.h>

#include <set>

using namespace velmora;

namespace
{
std::set<Vec2Int> Cells(std::initializer_list<Vec2Int> cells)
{
    return cells;
}

TEST(GridSearch, FindsTheWayOrAsFarUpAsPossible)
{
    auto open = Cells({{0, 3}, {0, 2}, {1, 2}, {1, 1}, {2, 0}, {5, 0}});
    GameFieldGrid grid([&](Vec2Int cell) { return open.contains(cell); });
    AStarSearch search(grid, {0, 3}, {2, 0});
    search.SearchPaths();
    EXPECT_EQ(search.DeconstructPath(), (std::vector<Vec2Int>{{1, 2}, {1, 1}, {2, 0}}));

    AStarSearch blocked(grid, {0, 3}, {5, 0});
    blocked.SearchPaths();
    EXPECT_EQ(blocked.DeconstructPath().back(), (Vec2Int{2, 0}));
    AStarSearch nowhere(grid, {5, 0}, {5, 0});
    nowhere.SearchPaths();
    EXPECT_TRUE(nowhere.DeconstructPath().empty());

    TestLevel level;
    BreadthSearch breadth(level);
    EXPECT_EQ(breadth.GetReachableList(grid, {0, 3}), (std::vector<Vec2Int>{{0, 3}, {0, 2}, {1, 2}, {1, 1}, {2, 0}}));
}

class Holds : public testing::Test
{
protected:
    TestLevel level;
    RootNavigator navigator{level, level.Positions};
    RootMap map;

    void Mark(std::initializer_list<Vec2Int> cells, RootMark mark)
    {
        for (Vec2Int cell : cells)
            map[cell] = mark;
    }
};

TEST_F(Holds, AGroupThatLostThemIsReportedOnceWithWhatDetachedIt)
{
    // Row 1 is removed between the roots of row 0 and a group of three; another group still hangs on row 0.
    Mark({{0, 0}, {1, 0}, {5, 0}}, RootMark::Root);
    Mark({{0, 1}, {1, 1}}, RootMark::NotRoot);
    Mark({{0, 2}, {1, 2}, {1, 3}, {5, 1}, {5, 2}}, RootMark::NotWatched);
    auto& groups = navigator.GetNotConnectedGroups(map, {{0, 0}, {0, 2}, {1, 2}, {5, 2}, {9, 9}}, {{0, 1}, {1, 1}});
    ASSERT_EQ(groups.size(), 1u);
    EXPECT_EQ(groups[0].first, (std::vector<Vec2Int>{{0, 1}}));
    EXPECT_EQ(groups[0].second, (std::vector<Vec2Int>{{0, 2}, {1, 2}, {1, 3}}));
    EXPECT_EQ(map[Vec2Int(1, 3)], RootMark::NotRoot);
    EXPECT_EQ(map[Vec2Int(5, 2)], RootMark::Root);
}

TEST_F(Holds, GroupsMayReachAboveAndBesideTheGrid)
{
    Mark({{-1, 2}, {0, 2}, {0, -3}, {0, -2}, {0, -1}, {0, 0}, {0, 1}}, RootMark::NotWatched);
    Mark({{0, -4}}, RootMark::Root);
    EXPECT_EQ(navigator.GetNotConnectedGroups(map, {{0, 2}}, {}, {1, 3}).size(), 1u) << "the root lies out of bounds";
    Mark({{-1, 2}, {0, 2}, {0, -3}, {0, -2}, {0, -1}, {0, 0}, {0, 1}}, RootMark::NotWatched);
    EXPECT_TRUE(navigator.GetNotConnectedGroups(map, {{0, 2}}, {}, {1, 4}).empty());
    EXPECT_EQ(map[Vec2Int(-1, 2)], RootMark::Root);
}
}
