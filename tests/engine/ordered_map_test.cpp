/*
 * Checks that OrderedMap keeps the order of insertion and still finds its keys after many
 * additions, removals and a move.
 */
#include "engine/base/ordered_map.h"

#include <gmock/gmock.h>

#include <memory>

using namespace engine;
using testing::ElementsAre;
using testing::Pair;

namespace
{
TEST(OrderedMap, KeepsTheOrderInWhichKeysWereAdded)
{
    OrderedMap<std::string, int> map{{"c", 1}, {"a", 2}, {"b", 3}};
    EXPECT_FALSE(map.TryAdd("a", 9));
    EXPECT_THROW(map.Add("a", 9), std::invalid_argument);
    // Assigning to an existing key keeps its place, whereas "c", removed and added again, goes to
    // the end.
    map["a"] = 4;
    map["d"] = 5;
    EXPECT_TRUE(map.Remove("c"));
    EXPECT_FALSE(map.Remove("c"));
    map["c"] = 6;
    EXPECT_THAT(map, ElementsAre(Pair("a", 4), Pair("b", 3), Pair("d", 5), Pair("c", 6)));
    // Two maps are equal when they hold the same pairs, in whatever order.
    EXPECT_EQ(map, (OrderedMap<std::string, int>{{"c", 6}, {"a", 4}, {"b", 3}, {"d", 5}}));
    EXPECT_FALSE(map == (OrderedMap<std::string, int>{{"c", 6}, {"a", 4}, {"b", 3}, {"e", 5}}));
}

TEST(OrderedMap, FindsEverythingAmongManyChanges)
{
    OrderedMap<int, std::unique_ptr<int>> map;
    for (int i = 0; i < 600; i++)
    {
        map[i * 64] = std::make_unique<int>(i);
        // i = 1 removes key 0 and i = 2 removes key 64, so only those with i % 3 == 2 stay. After
        // the next loop these are 590, 593, 596 and 599; with -1 that makes five.
        if (i % 3)
            map.Remove((i - 1) * 64);
    }
    for (int i = 0; i < 590; i++)
        map.Remove(i * 64);
    map[-1] = nullptr;
    auto moved = std::move(map);
    EXPECT_TRUE(map.empty());
    ASSERT_EQ(moved.size(), 5);
    for (int i = 590; i < 600; i++)
        EXPECT_EQ(moved.Contains(i * 64), i % 3 == 2) << i;
    EXPECT_EQ(*moved.At(3).second, 599);
    EXPECT_EQ(moved.IndexOf(-1), 4);
}
}
