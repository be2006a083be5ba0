/*
 * Asks a field of stacked items about itself and changes it, with most fields drawn as text
 * pictures. A picture gives out ids from 0 in reading order, the bottom item of a stack first, and
 * the expected ids below rest on that. A field made by a Decorate or predicate call is a filtered
 * view on the same items, while a clone has its own.
 */
#include "grid/field_queries.h"
#include "tests/grid/picture.h"
#include "tests/grid/test_level.h"

#include <gtest/gtest.h>

#include <stdexcept>

namespace velmora
{
namespace
{
using enum GridItemType;
using Cells = std::vector<Vec2Int>;

std::string Text(const GridItemList& items)
{
    std::string text;
    for (auto& item : items)
        text += ToString(item) + " ";
    return text;
}

TEST(GameField, ListsTheItemsAround)
{
    Picture picture(R"(
        R G .
         B c Y
        P . K
        c=Red+Cloud)");
    auto& field = picture.Field;
    EXPECT_EQ(Text(field.GetGridItems({1, 1})), "3:Red 4:Cloud ");
    EXPECT_EQ(Text(field.GetGridItems({7, 7})), "");
    EXPECT_EQ(Text(field.GetNeighborGridItems({3})), "1:Green 2:Blue 5:Yellow 7:Pink ");
    EXPECT_EQ(Text(field.GetNeighborGridItems({2})), "0:Red 1:Green 3:Red 4:Cloud 6:Purple ");
    // 3:Red is missing because 4:Cloud lies on it.
    EXPECT_EQ(Text(field.GetTopNeighborGridItems(GridItemId{2})), "0:Red 1:Green 4:Cloud 6:Purple ");
    // Each found item comes once, in the order it is first met. The given ones are left out,
    // though they are neighbors of each other.
    EXPECT_EQ(Text(field.GetSurroundingGridItems({{2}, {3}, {4}})), "0:Red 1:Green 6:Purple 5:Yellow 7:Pink ");
    EXPECT_EQ(Text(field.GetGridItems(GridItemTypeSet{Cloud, Red})), "0:Red 3:Red 4:Cloud ");
    EXPECT_EQ(field.GetSameGridYCoordinates(0), (Cells{{0, 0}, {1, 0}}));
    EXPECT_EQ(field.GetSameGridYCoordinatesInXRadius({0, 1}, 1), (Cells{{0, 1}, {1, 1}}));
    EXPECT_EQ(GetCoordinates(field.GetGridItems(), field).size(), 7);
}

TEST(GameField, AViewHidesItemsButSharesTheCells)
{
    Picture picture(R"(
        R c
        c=Blue+Cloud)");
    auto& field = picture.Field;
    auto view = field.DecorateAsExcept({Cloud});
    EXPECT_EQ(field.GetTop({1, 0}), Cloud);
    EXPECT_EQ(view.GetTop({1, 0}), Blue);
    // Asking by id sees past the filter, asking for the top of a cell doesn't.
    EXPECT_EQ(view.GetType({2}), Cloud);

    auto nothing = view.DecorateAsExcept({Blue});
    EXPECT_EQ(nothing.GetTop({1, 0}), Empty);
    EXPECT_THROW(nothing.GetTopGridItem({1, 0}), std::out_of_range);
    // A cell whose items are all hidden still counts as a cell.
    EXPECT_EQ(nothing.GetSameGridYCoordinates(0).size(), 2u);
    auto onlyRed = field.AddQueryPredicate([](auto& item) { return item.Type == Red; });
    EXPECT_EQ(Text(onlyRed.GetGridItems()), "0:Red ");

    field.ChangeGridItemType({1}, Green);
    EXPECT_EQ(view.GetTop({1, 0}), Green);

    // Each keeps its own count of rows.
    view.Add({0, 5}, {9}, Pink);
    EXPECT_EQ(field.GetType({9}), Pink);
    // The item went in through the view, so the field finds it by id but doesn't count its row.
    EXPECT_EQ(field.MaxY(), 0);
    EXPECT_TRUE(field.GetSameGridYCoordinates(5).empty());
    EXPECT_EQ(view.GetSameGridYCoordinates(5).size(), 1u);
}

TEST(GameField, ACloneGoesItsOwnWay)
{
    Picture picture("R G B");
    auto clone = picture.Field.Clone();
    clone.ChangeGridItemType({0}, Yellow);
    clone.Remove(GridItemId{1});
    EXPECT_EQ(Text(picture.Field.GetGridItems()), "0:Red 1:Green 2:Blue ");
    EXPECT_EQ(Text(clone.GetGridItems()), "0:Yellow 2:Blue ");
}

TEST(GameField, ItemsComeAndGo)
{
    BubblesGameFieldRepository field({}, -1, 7);
    EXPECT_EQ(field.MaxY(), -1);
    // Five items to a cell, in rows 0 to 9 of column 0.
    for (std::uint64_t i = 0; i < 50; i++)
        field.Add({0, static_cast<int>(i / 5)}, {i}, i % 2 ? Blue : Red);
    EXPECT_EQ(Text(field.GetGridItems({0, 0})), "0:Red 1:Blue 2:Red 3:Blue 4:Red ");
    EXPECT_THROW(field.Add({3, 3}, {4}, Blue), std::invalid_argument);
    // A refused item leaves nothing in the cell it was meant for.
    EXPECT_EQ(field.GetGridItems({3, 3}).size(), 0);

    field.Remove(GridItemId{1});
    field.Remove(GridItemId{3});
    EXPECT_EQ(Text(field.GetGridItems({0, 0})), "0:Red 2:Red 4:Red ");
    EXPECT_THROW(field.Remove(GridItemId{1}), std::out_of_range);
    EXPECT_EQ(field.GetType({1}), Empty);
    EXPECT_FALSE(field.TryGetCoordinate({1}));
    field.Add({4, 4}, {1}, Green);
    EXPECT_EQ(field.GetCoordinate({1}), (Vec2Int{4, 4}));

    // Empties row 9: the highest row drops to 8, but the cell's entry stays in the storage.
    field.Remove(std::vector<GridItemId>{{45}, {46}, {47}, {48}, {49}});
    EXPECT_EQ(field.MaxY(), 8);
    EXPECT_TRUE(field.GridItemsPerCoordinateStorage().Contains({0, 9}));
    EXPECT_EQ(field.BubbleViewRepositoryVersion(), 7);
    EXPECT_FALSE(field.Clone().BubbleViewRepositoryVersion());

    field.Remove(GetGridItemIds(field.GetGridItems()));
    // Once emptied it says 0, not the -1 it was made with.
    EXPECT_EQ(field.MaxY(), 0);
}

TEST(GameField, TheDeepestRowsAreVisible)
{
    TestLevel level;
    level.VisibleRows = 2;
    Picture picture(R"(
        R R
         G c
        c .
        c=Blue+Cloud)");
    auto view = picture.Field.DecorateAsExcept({Blue, Cloud});
    // The last two of three rows. The hidden Blue and Cloud still mark their cells and show up in
    // the list of items, but not in the list of tops.
    EXPECT_EQ(GetVisibleCoordinates(view, level), (Cells{{0, 1}, {1, 1}, {0, 2}}));
    EXPECT_EQ(Text(GetVisibleGridItems(view, level)), "2:Green 3:Blue 4:Cloud 5:Blue 6:Cloud ");
    EXPECT_EQ(Text(GetTopVisibleGridItems(view, level)), "2:Green ");
    EXPECT_EQ(Text(WhereVisibleGridItems(picture.Field, level).GetGridItems()),
              "2:Green 3:Blue 4:Cloud 5:Blue 6:Cloud ");
    EXPECT_FALSE(IsVisible(picture.Field, GridItemId{0}, level));
}

TEST(GameField, WhatLiesOnTopProtectsOrNot)
{
    Picture picture(R"(
        p q i c
        p=Red+Poisoned q=Red+Poisoned+Poisoned i=Red+IceFull c=Red+Cloud)");
    auto& field = picture.Field;
    auto destroyed = [&](int x) { return GetGridItemIdsToDestroy(field, Vec2Int{x, 0}, {}); };
    // Listed from the top down. Poison doesn't protect what is below it, the ice of the third cell
    // does: 6 goes and 5 stays.
    EXPECT_EQ(destroyed(0), (GridItemIdList{{1}, {0}}));
    EXPECT_EQ(destroyed(1), (GridItemIdList{{4}, {3}, {2}}));
    EXPECT_EQ(destroyed(2), GridItemIdList{GridItemId{6}});
    EXPECT_TRUE(destroyed(9).empty());

    EXPECT_FALSE(IsInteractable(field, {5}));
    EXPECT_TRUE(IsInteractable(field, {6}));
    EXPECT_TRUE(IsInteractable(field, {7}));
    EXPECT_FALSE(IsInteractable(field.DecorateAsExcept({Red}), {7}));
}

TEST(GameField, FreeCellsBesideAnItem)
{
    TestLevel level;
    level.RowWidth = 3;
    Picture picture(R"(
        R G B
         Y .)");
    auto empty = [&](const GridItemIdSet& leaving, const OrderedMap<GridItemId, Vec2Int>& moving, GridItemId id)
    { return GetNeighborEmptyCells(picture.Field, leaving, moving, id, level.Positions); };
    // Item 3 is at (0, 1): the cell to its left is outside the grid and the two above are taken.
    EXPECT_EQ(empty({}, {}, {3}), (Cells{{1, 1}, {0, 2}, {1, 2}}));
    EXPECT_EQ(empty({{1}}, {}, {0}), (Cells{{1, 0}}));

    OrderedMap<GridItemId, Vec2Int> moving;
    moving.Add({1}, {0, 2});
    // Item 1 leaves (1, 0) free and takes (0, 2).
    EXPECT_EQ(empty({{1}}, moving, {3}), (Cells{{1, 0}, {1, 1}, {1, 2}}));
    // A moving item is looked at from where it will be, here (0, 2), not from (1, 0).
    EXPECT_EQ(empty({{1}}, moving, {1}), (Cells{{1, 2}, {0, 3}}));
}

TEST(GameField, GroupsHangTogether)
{
    Picture picture(R"(
        R R . R
         . R . R
        R . . .)");
    std::vector<std::vector<GridItemId>> groups;
    // Groups come in the order of the ids handed in: 5 first, then 4 together with 2 above it.
    for (auto& group : GroupByNeighbors({{5}, {4}, {2}, {0}, {3}}, picture.Field))
        groups.emplace_back(group.begin(), group.end());
    // Without the second item, the first one stands alone.
    EXPECT_EQ(groups, (std::vector<std::vector<GridItemId>>{{{5}}, {{4}, {2}}, {{0}}, {{3}}}));
}
}
}
