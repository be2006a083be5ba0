/*
 * Checks the arithmetic of a hexagonal grid: names of cells, neighbors, places in the world,
 * bounds and flight lines. Rows count downwards from 0, and odd rows sit half a cell to the right,
 * which is why the columns of the neighbors depend on the row. Rows above the top have negative
 * numbers and keep the same pattern.
 */
#include "grid/bubble_grid_utils.h"
#include "grid/dynamic_bubble_game_settings.h"
#include "grid/hexagonal_direction_helper.h"
#include "tests/grid/test_level.h"

#include <gtest/gtest.h>

#include <stdexcept>

namespace velmora
{
namespace
{
using Cells = std::vector<Vec2Int>;

TEST(BubbleGridUtils, CellNames)
{
    for (Vec2Int cell : {Vec2Int{3, 12}, Vec2Int{-1, 0}})
        EXPECT_EQ(BubbleGridUtils::GridCoordinate(BubbleGridUtils::IdFromGridCoordinates(cell)), cell);
    // The text must be two whole numbers around one underscore, each fitting an int; even a
    // trailing space is too much.
    for (auto* text : {"", "3", "3_", "_3", "a_1", "3_1_2", "3_1 ", "99999999999_1"})
        EXPECT_THROW(BubbleGridUtils::GridCoordinate(text), std::invalid_argument) << text;
}

TEST(BubbleGridUtils, NeighborsAndRings)
{
    using BubbleGridUtils::NeighborsGridCoordinates;
    // From an even row the cells above and below are at x - 1 and x, from an odd row at x and x +
    // 1. Row -1 counts as odd.
    EXPECT_EQ(NeighborsGridCoordinates({4, 2}),
              (std::array<Vec2Int, 6>{{{3, 1}, {4, 1}, {3, 2}, {5, 2}, {3, 3}, {4, 3}}}));
    EXPECT_EQ(NeighborsGridCoordinates({4, 3}),
              (std::array<Vec2Int, 6>{{{4, 2}, {5, 2}, {3, 3}, {5, 3}, {4, 4}, {5, 4}}}));
    EXPECT_EQ(NeighborsGridCoordinates({0, -1}),
              (std::array<Vec2Int, 6>{{{0, -2}, {1, -2}, {-1, -1}, {1, -1}, {0, 0}, {1, 0}}}));

    EXPECT_EQ(BubbleGridUtils::GridCoordinatesInRadius({4, 2}, 1),
              (Cells{{3, 1}, {4, 1}, {3, 2}, {4, 2}, {5, 2}, {3, 3}, {4, 3}}));
    EXPECT_EQ(BubbleGridUtils::GridCoordinatesInRadius({4, 2}, 0), Cells{(Vec2Int{4, 2})});
    // The middle and its three rings: 1 + 6 + 12 + 18 = 37.
    EXPECT_EQ(BubbleGridUtils::GridCoordinatesInRadius({0, 0}, 3).size(), 37u);
}

void ExpectNear(Vec2 actual, Vec2 expected)
{
    EXPECT_NEAR(actual.x, expected.x, 1e-5f);
    EXPECT_NEAR(actual.y, expected.y, 1e-5f);
}

TEST(BubbleDynamicUtils, PlacesOfCells)
{
    TestLevel level;
    ExpectNear(level.Positions.LocalPositionFromGridCoordinates({0, 0}), {-4.5f, -0.5f});
    ExpectNear(level.Positions.LocalPositionFromGridCoordinates({0, 1}), {-4, -1.366f});
    ExpectNear(level.Positions.LocalPositionFromGridCoordinates({9, 0}), {4.5f, -0.5f});
    level.IsSameWidth = true;
    // With odd rows as wide as even ones the grid is 10.5 wide and shifts left by 0.25 to stay
    // centered, so 5 becomes 4.75.
    ExpectNear(level.Positions.LocalPositionFromGridCoordinates({9, 1}), {4.75f, -1.366f});

    level.Container = Matrix::Place({2, 3}, 0, {1, 1});
    level.Size = 0.9f;
    for (int y = -3; y < 30; y++)
        for (int x = 0; x < level.GetRowWidth(y); x++)
        {
            Vec2Int cell{x, y};
            EXPECT_EQ(level.Positions.GridFromWorldPosition(level.Positions.WorldFromGridPosition(cell)), cell);
        }
}

TEST(BubbleDynamicUtils, BetweenTwoCellsTheUpperLeftOneIsNearest)
{
    TestLevel level;
    // Cells 4 and 5 have their centers at -0.5 and 0.5, so 0 is a tie.
    EXPECT_EQ(level.Positions.GridCoordinatesFromLocalPosition({0, -0.5f}), (Vec2Int{4, 0}));
    // Anything has a cell, a position out of all bounds too.
    level.Positions.GridCoordinatesFromLocalPosition({1e30f, -1e30f});
    level.Positions.GridCoordinatesFromLocalPosition({std::nanf(""), 0});
}

TEST(BubbleDynamicUtils, CellsOfTheGrid)
{
    TestLevel level;
    auto& grid = level.Positions;
    EXPECT_TRUE(grid.IsGridId("0_0"));
    EXPECT_TRUE(grid.IsGridId("9_1000"));
    // An odd row has one cell fewer, 0 to 8, so 9_1 is out as long as the rows differ in width.
    for (auto* text : {"", "a_1", "-1_0", "10_0", "9_1", "1_1_1", "99999999999_1"})
        EXPECT_FALSE(grid.IsGridId(text)) << text;
    // The second argument is a margin around the grid: -3 is just within 3, -4 isn't.
    EXPECT_TRUE(grid.IsGridCoordinate({-3, -3}, {3, 3}));
    EXPECT_FALSE(grid.IsGridCoordinate({-4, 0}, {3, 3}));
    level.IsSameWidth = true;
    EXPECT_TRUE(grid.IsGridCoordinate({9, 1}, {}));
}

TEST(DynamicBubbleGameSettings, EveryGridIsAsWideAsTheField)
{
    TestLevel level;
    level.RowWidth = 12;
    LevelResizeConfig sizes({{12, {.BubbleSize = 10 / 12.f}}});
    EXPECT_FLOAT_EQ(12 * DynamicBubbleGameSettings(&level, sizes).BubbleSize(), 10);
    level.IsSameWidth = true;
    // Twelve bubbles and the half that sticks out share the width: 10 / 12.5 = 0.8.
    EXPECT_FLOAT_EQ(12.5f * DynamicBubbleGameSettings(&level, sizes).BubbleSize(), 10) << "odd rows stand out";
}

TEST(HexagonalDirectionHelper, FliesStraightToTheEdge)
{
    TestLevel level;
    HexagonalDirectionHelper helper(level.Positions);
    using enum HexagonalDirections;
    EXPECT_EQ(helper.GetDirectionShift({5, 4}, TopLeft, false, false), (Cells{{4, 3}, {4, 2}, {3, 1}, {3, 0}}));
    // The first flag lets the line run three cells past the edge, the second puts the start itself
    // in front.
    EXPECT_EQ(helper.GetDirectionShift({5, 4}, TopLeft, true, false),
              (Cells{{4, 3}, {4, 2}, {3, 1}, {3, 0}, {2, -1}, {2, -2}, {1, -3}}));
    EXPECT_EQ(helper.GetDirectionShift({7, 1}, TopRight, false, true), (Cells{{7, 1}, {8, 0}}));
    EXPECT_EQ(helper.GetDirectionShift({7, 1}, Right, false, false), Cells{(Vec2Int{8, 1})});
    EXPECT_EQ(helper.GetDirectionShift({1, 1}, Left, true, false), (Cells{{0, 1}, {-1, 1}, {-2, 1}, {-3, 1}}));
    // Downwards gives no cells, so just the start remains.
    EXPECT_EQ(helper.GetDirectionShift({5, 4}, BottomRight, true, true), Cells{(Vec2Int{5, 4})});
}
}
}
